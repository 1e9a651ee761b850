import type { Texts } from "./en/index.ts"

/**
 * What the Traditional Chinese table words differently from the Simplified one.
 * No phone gets it yet: all Chinese phones start in Simplified Chinese.
 */
export const zh_Hant: Partial<Record<keyof Texts, string>> = {
  allFiles: "全部",
  bindPhoneTo: "登录手机主要用于：",
  cacheInPhonePer: "占手机",
  calPrivacyRemind: "确定撤回隐私政策授权吗？撤回后将无法体验APP完整功能。",
  cameraPermission: "在设置-应用-app-权限中开启相机权限，以正常使用通讯录选择联系人功能",
  day: "天",
  days: "天",
  deleteFail: "文件删除失败",
  deviceNameRule: "输入的名称长度不超过10位",
  deviceVersion: "设备版本号",
  hasusedPhone: "手机号码已被使用",
  IPPorterror: "IP或端口错误",
  nasNeedGetPer: "为提供更好的用户体验，NAS需要获取以下系统权限",
  noteRule: "备注长度不能大于二十",
  phoneRule: "手机号不能小于11位",
  photoPermission: "在设置-应用-app-权限中开启相册权限，以正常使用通讯录选择联系人功能",
  printPort: "端口(必填)",
  qualityProtect: "质保",
  reOpenRemind: "重启设备需要耗时2分钟，且保持电源和网络连通",
  restoreFail: "文件还原失败",
  serviceExplain14:
    "在该界面您可选择打开或关闭设备指示灯，点击该界面的<开关机>，点击开关机界面的<重启>或<关机>可对设备进行操作。",
  serviceManExplain4: "点击设备名称旁的\\'>\\'，如有多个设备，您可点击其他设备来进行设备切换。",
  serviceManExplain6:
    "点击设备名称旁的\\'>\\'，在弹窗中点击<+添加设备>，您可选择局域网添加、扫一扫添加、注册码添加中的任一种方式来进行操作。",
  serviceShareExplain1:
    "登录账号后，单击APP右下角<我的>，然后点击该页面的共享部分，如果您是设备的共享者，您无权进行该项操作。",
  setCameraPer: "请前往设置>权限管理>NAS APP授权应用相机权限",
  setStoragePer: "请前往设置>权限管理>NAS APP授权应用存储权限",
  shareAfter: "共享用户后,可以XXXXXX",
  timezoneSetSus: "时区设置成功",
  userExistChannel: "用户下存在风险设备或通道，不能删除",
  weakPasswd: "您的密码强度太弱",
}
