/*
 * Builds a dialog line and, by recursion, the whole tree of answers below it.
 */
#include "client/configs/datas/DialogConfigInfo.h"

namespace client {

DialogConfigInfo::DialogConfigInfo(Value source) : Record(std::move(source)) {
    std::string reward = row["rewardid"].toText();
    // "12-3" becomes "12"; without a dash the whole text stays.
    rewardid = reward.substr(0, reward.find('-'));
    const Value& target = row["sendto"];
    // A direction alone does not count as a target.
    if (target["x"].toInt() != 0 || target["y"].toInt() != 0)
        sendto = Value::list({target["x"], target["y"], target["d"]});
    for (const Value& answer : row["child"].items())
        child.push_back(make<DialogConfigInfo>(answer));
}

} // namespace client
