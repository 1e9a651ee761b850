/*
 * Turns an alarm record of the NAS into a sentence in the app's language. A name is looked for
 * among the fixed sentences first, then among those that take values. Where the record marks one
 * value as a state word, that value is translated before it is filled in.
 */
import { S, type TextKey } from "../texts/S.ts"

/** The words in which a NAS reports a state inside an alarm. */
const states = new Map<string | undefined, TextKey>([
  ["正常", "normal"],
  ["异常", "abnormal"],
  ["损坏", "damage"],
  ["衰退", "Degrade"],
  ["重建", "Rebuild"],
  ["下线", "Free"],
  ["上线", "onLine"],
])

/** Alarms that fill a sentence of the same name with their values. */
const withValues = [
  "netWork",
  "netWorkThreValue",
  "netWorkMbps",
  "netWorkBandW",
  "netWorkRate",
  "netWorkRaUpWReco",
  "netWorkUp",
  "netWorkDown",
  "netWorkDownPor",
  "sysPor",
  "sysUsag",
  "sysCPUUsag",
  "sysCPUthresWring",
  "dikStatusChang",
  "poolStatusChang",
  "poolRebuild",
  "poolSizeUsed",
  "setUPSbelow",
  "diskSelFaile",
  "JoinAdssr",
  "JoinLdapsr",
  "UpdateDomainUser",
  "UpdateDomainGroup",
  "LeaveLdaper",
  "LeaveAdser",
  "updateUserPassAtLog",
] as const

/**
 * Alarms whose sentence is fixed: the NAS's name on the left, the text key on the right. The two
 * can differ, as with "online" and "online1".
 */
const plain = new Map<string | undefined, TextKey>([
  ["systemPor", "systemPor"],
  ["sysInter", "sysInter"],
  ["sysCPU", "sysCPU"],
  ["sysCPUthresVlue", "sysCPUthresVlue"],
  ["failedopensmb", "failedopensmbAL"],
  ["failedclosesmb", "failedclosesmbAL"],
  ["failedrfrSMB", "failedrfrSMBAL"],
  ["enableFTPFailed", "enableFTPFailedAL"],
  ["disFTPFailed", "disFTPFailedAL"],
  ["restartFTPFailed", "restartFTPFailedAL"],
  ["copySnaFailed", "copySnaFailedAL"],
  ["snaCreateFailed", "snaCreateFailedAL"],
  ["snaDelFailed", "snaDelFailedAL"],
  ["snaExportFailed", "snaExportFailedAL"],
  ["snaimportFailed", "snaimportFailedAL"],
  ["snaRollbackFailed", "snaRollbackFailedAL"],
  ["EnableNFSFailed", "EnableNFSFailedAL"],
  ["disNFSFailed", "disNFSFailedAL"],
  ["restartNFSFailed", "restartNFSFailedAL"],
  ["getFanModeFailed", "getFanModeFailedAL"],
  ["getLEDFailed", "getLEDFailedAL"],
  ["setFanModeFailed", "setFanModeFailedAL"],
  ["setLEDFailed", "setLEDFailedAL"],
  ["UPSServiceEnableFailed", "UPSServiceEnableFailedAL"],
  ["UPSServiceFailed", "UPSServiceFailedAL"],
  ["ServiceExecution", "ServiceExecutionAL"],
  ["fstztfailedsettz", "fstztfailedsettzAL"],
  ["fastzftstzcec", "fastzftstzcecAL"],
  ["diskSmart", "diskSmartAL"],
  ["netWorkUpRecov", "netWorkUpRecovAL"],
  ["netWorkDownRecov", "netWorkDownRecovAL"],
  ["networkStatus", "networkStatus"],
  ["online", "online1"],
  ["noData", "noData"],
])

/**
 * The sentence of an alarm, "" when it is unknown or broken.
 * The record: the alarm's name, which value is a state word (from 1; 0 is none), the values.
 */
export function getAlarmString([name, state, ...values]: string[]): string {
  // A record without a state, or with one that is not all digits, is broken: "poolSizeUsed" and
  // "poolSizeUsed,x,pool1" both end here.
  if (!state || !/^\d+$/.test(state)) return ""
  const text = plain.get(name)
  // Values are ignored here: "sysCPU,0,95" reads the same with or without the 95.
  if (text) return S[text]
  // Searching the list, rather than reading `S[name]` directly, keeps out names such as "toString"
  // that objects inherit.
  const key = withValues.find((one) => one === name)
  if (!key) return ""
  const say = S[key] as (...values: string[]) => string
  // `say.length` is the number of values the sentence declares. "poolStatusChang,0,pool1" brings
  // one value for two, and a state of 9 points past two values; both give "". Surplus values do no
  // harm.
  if (values.length < Math.max(say.length, Number(state))) return ""
  // The state counts from 1 and `at` from 0: state 2 picks index 1, while state 0 gives -1 and
  // matches nothing. A marked word that `states` does not know is passed on unchanged.
  return say(
    ...values.map((value, at) => (at === Number(state) - 1 && states.has(value) ? S[states.get(value)!] : value)),
  )
}
