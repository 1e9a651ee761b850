import { language } from "../texts/language.ts"

/** Names of controls that show only an icon: read out, never seen, so not in the text catalogue. */
const labels = {
  add: ["Add", "添加"],
  back: ["Back", "返回"],
  clear: ["Clear", "清除"],
  close: ["Close", "关闭"],
  code: ["Verification code", "验证码"],
  countryCode: ["Country code", "国家代码"],
  filter: ["Filter", "筛选"],
  hidePassword: ["Hide password", "隐藏密码"],
  loading: ["Loading", "正在加载"],
  more: ["More", "更多"],
  pause: ["Pause", "暂停"],
  play: ["Play", "播放"],
  position: ["Position", "播放位置"],
  refresh: ["Refresh", "刷新"],
  select: ["Select", "选择"],
  showAsGrid: ["Show as grid", "显示为网格"],
  showAsList: ["Show as list", "显示为列表"],
  showPassword: ["Show password", "显示密码"],
} as const

export function label(name: keyof typeof labels) {
  return labels[name][language.current === "en" ? 0 : 1]
}
