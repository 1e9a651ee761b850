import { maker } from "../maker.ts"

/** The paragraphs, labels and table cells of the legal pages; some are parts of one sentence that the page joins. */
export const legal = {
  childProtectContent1: "1)\tPrivacy of minors",
  childProtectContent2:
    "Our products and services are intended for adults. We do not offer services to minors under the age of 14, or under the lower minimum age that applies in your jurisdiction. If we find that such a minor has created an account or that we have collected a minor's personal information without the consent of a parent or guardian, we will delete the account and the information as soon as possible.",
  childProtectContent3:
    "If you are a parent or guardian and believe that a minor under the age of 14 (or the lower minimum age that applies in your jurisdiction) has provided personal information to us, please contact your local Parlen service phone number or e-mail address. You can review the minor's information and ask us to delete it. Information collected with the consent of a guardian is only used or disclosed as permitted by law, as expressly agreed by the guardian, or as necessary to protect the minor.",
  childProtectContent4: "2)\tContact us",
  childProtectContent5: `${maker.company} is registered at ${maker.address}.`,
  childProtectContent6:
    "If you have any questions, comments or suggestions regarding this privacy policy or your personal information, please contact us via the following methods:",
  childProtectContent7: `Email:${maker.serviceMail}`,
  childProtectContent8: `Telephone:${maker.hotline}`,
  childProtectContent9: `Mailing  address: ${maker.address}, ${maker.postalCode}`,
  childProtectContent10:
    "We will process your inquiry or request within fifteen working days after verifying your identity.",
  logoffContent1:
    "        Account cancellation is an irreversible action. Please be advised: account cancellation will cause inconvenience for your after-sales service and information inquiry.",
  logoffContent2:
    "        If you have decided to cancel your account, please make sure you have made a backup of relevant data and have read and consent to the following terms.",
  logoffContent3: "1. The account you request to cancel is in normal status and meets the following conditions:",
  logoffContent4:
    "(1) There are no devices under the account, or all the devices under the account (including shared devices) have been deleted.",
  logoffContent5: "(2) You don't have any other matter that requires the account to be in active status.",
  logoffContent6:
    "2. When your account is cancelled, the service agreement between you and our company is terminated, and your service will be stopped immediately. As a result, your account may face the following consequences:",
  logoffContent7:
    "(1) Your username is revoked, you cannot log in to the account or use the account. The account cannot be used at our website or with any other software. But you can use your mobile phone number or email address to sign up a new account.",
  logoffContent8:
    "(2) Your account information and relevant data will be erased or anonymized. You cannot access, search, download or replicate the information or data.",
  logoffContent9:
    "3. In addition, account cancellation does not imply that the act and related liabilities prior to the cancellation of the account are exempted or mitigated, and you are totally responsible for all losses to you, related parties and third party due to your failure to properly handle the matter.",
  logoffContent10:
    "4. Matters that are not covered in the above terms shall be carried out in accordance with Service Agreement.",
  otherDataContent1:
    "Our products may contain links to third-party services. These services are provided by the respective third parties, and you can choose whether to use them.",
  otherDataContent2:
    "To offer you certain functions, our app is connected to software development kits (SDKs) of third parties, with which the information necessary for the function is shared. These SDKs are of the following kinds:",
  otherDataContent3:
    "Used for notification push function, including the push function provided by mobile phone manufacturers.",
  otherDataContent4:
    "Used for obtaining your device location, collecting device information and log information with your consent.",
  otherDataContent5:
    "Used for third-party authorization services to share relevant contents with third-party products, etc.",
  otherDataContent6:
    "Used for services related to account security, product reinforcement, including data encryption, data decryption, etc.",
  otherDataContent7:
    "Third-party services are subject to the terms and privacy policies of the respective third parties. We recommend that you read them carefully. The tables below list the SDKs that our app is connected to:",
  otherDataContent8: "1.Android version",
  otherDataContent9: "Third-party    SDK",
  otherDataContent10: "Description",
  otherDataContent11: "JPush",
  otherDataContent12: "Purpose",
  otherDataContent13: "Provide support for message push.",
  otherDataContent14: "Application scenario",
  otherDataContent15:
    "Push notifications to the app. To deliver messages in time, the push component may start the app, or another app that uses it, when the system wakes it up.",
  otherDataContent16: "Scope of collected personal information",
  otherDataContent17:
    "Device information (device identifiers such as IMEI, IDFA, Android ID, MAC address, OAID and IMSI; device model, device type, system version), network information (IP address, Wi-Fi information, base station information), location information and the list of installed apps",
  otherDataContent18: "Privacy policy",
  otherDataContent19: "Collect program crash information",
  otherDataContent20:
    "Collect application error information at runtime, and report to the backend for analyzing and improving the application",
  otherDataContent21:
    "Log information, device ID, networking information, system name, system version, and country code",
  otherDataContent22: "Mi Push",
  otherDataContent23: "Push notifications via the MIUI system to Xiaomi phone users",
  otherDataContent24:
    "Device identifiers (such as OAID and encrypted Android ID), device model, system version, language, network type and push message records",
  otherDataContent25: "Push notifications via the EMUI system to Huawei phone users",
  otherDataContent26:
    "Device identifiers (AAID, Push Token), app information (package name, version), system version, device model, country code and push message records",
  otherDataContent27: "OPPO PUSH",
  otherDataContent28: "Push notifications via the OPPO system to OPPO phone users",
  otherDataContent29:
    "Device identifiers (such as IMEI or OAID, serial number, IMSI, Android ID), device model, system version, app package name and version, network type and push message records",
  otherDataContent30: "Vpush",
  otherDataContent31: "Push notifications via the vivo system to Vivo phone users",
  otherDataContent32:
    "Device identifiers (such as IMEI, OAID and Android ID), device model, system version, country code, app package name and version, network type and push message records",
  otherDataContent33: "Baidu Speech Synthesis",
  otherDataContent34: "Text-to-speech",
  otherDataContent35: "Custom alarm sound for device",
  otherDataContent36:
    "network status, Wi-Fi status, device model, operating system, permission to read/write external storage.",
  otherDataContent37: "WeChat open platform",
  otherDataContent38: "Help users use WeChat Pay in the app",
  otherDataContent39: "Purchase services provided in the app",
  otherDataContent40:
    "Device identifiers, device model, system version, network status, and the app's package name and signature",
  otherDataContent41: "Cirrex",
  otherDataContent42: "When the phone and the device are not on the same WIFI, the device can also be operated",
  otherDataContent43:
    "The mobile phone and the device are not under the same WIFI, use the data traffic to log in to the cloud account",
  otherDataContent44:
    "Mobile phone number, device information (device name, device registration code, device serial number, device version)",
  otherDataContent45: "2.iOS version",
  otherDataContent46: "Huawei Push Kit",
  personDataContent1: "Thank you for using Parlen Technology products!",
  personDataContent2: `${maker.company} (referred to as`,
  personDataContent3: "“Parlen Technologies”",
  personDataContent4: "or",
  personDataContent5: "“us”",
  personDataContent6:
    "）offers AIoT products and solutions built on the Internet of Things, artificial intelligence, big data and cloud computing. Parlen is committed to a better and safer world.",
  personDataContent7:
    "Parlen knows how important personal information is to you. We do our best to keep your personal information safe and reliable, and follow these principles to protect it",
  personDataContent8:
    "integrity, consent, clear purpose, minimum necessity, openness and transparency, security, and participation of the subject",
  personDataContent9:
    "This policy explains 1) what personal information is; 2) how we collect and use your personal information; 3) how we share, transfer and disclose it; 4) how we store and protect it; and 5) which rights you have. ",
  personDataContent10:
    "Please read this policy carefully and make sure that you understand it before you use our products. It does not apply to information that other parties collect through their own products and services.",
  personDataContent11: "This policy contains the following sections:",
  personDataContent12: "（1）Definition of personal information",
  personDataContent13: "（2） How we collect and use your personal information",
  personDataContent14: "（3）Sharing, transfer and disclosure of personal information",
  personDataContent15: "（4）Information storage and protection",
  personDataContent16: "（5）Your rights",
  personDataContent17: "（1）Definitions of personal information and non-personal information",
  personDataContent18:
    "According to the Personal Information Protection Law of the People's Republic of China, personal information is any information, recorded electronically or by other means, that relates to an identified or identifiable natural person, such as name, date of birth, identity document number, biometric information, address, phone number, e-mail address and location. Anonymized information is not personal information.",
  personDataContent19:
    "Non-personal information is information that cannot identify a particular person, such as device model, system version, statistics on the use of functions and automatically recorded access data.",
  personDataContent20:
    "When you create an account, we ask for a username, a password, your mobile phone number or e-mail address and a verification code, as well as the product's name, verification code and serial number. This information is used to create your account, to verify your identity and to link your devices to your account. If you do not provide it, you cannot use the functions that require an account.",
  personDataContent21: "When you log in to our app for the first time",
  personDataContent22: "，we collect the following information in order to keep the service running safely:",
  personDataContent23: "Information collected",
  personDataContent24: "Control method",
  personDataContent25: "Purpose",
  personDataContent26: "Model of your mobile phone",
  personDataContent27: "Operating system and version of your mobile phone",
  personDataContent28: "Network information of your mobile phone (2G, 3G, 4G, 5G or Wi-Fi, and the carrier)",
  personDataContent29:
    "You are informed by a pop-up window at the first use. When the method, content or purpose of the collection changes, we inform you and ask for your consent again",
  personDataContent30: "Supplemental information for troubleshooting\nUsed to determine the push service",
  personDataContent31:
    "Some functions of the app need your authorization to use permissions of your phone. You can refuse a permission. This only disables the functions that need it and does not affect the others. The permissions and their purposes are listed below:",
  personDataContent32: "No.",
  personDataContent33: "Permission",
  personDataContent34: "Level",
  personDataContent35: "Location",
  personDataContent36: "ACCESS_FINE_LOCATION access precise location",
  personDataContent37: "Sensitive",
  personDataContent38: "Add Wi-Fi device; Initialize JPush service",
  personDataContent39:
    "Obtain Wi-Fi information to connect a device to the network; connect to the JPush server to keep the push service stable and continuous",
  personDataContent40: "Read QR code to add device, retrieve device password; face import function",
  personDataContent41:
    "Use the camera to read a QR code with device information, in order to add a device or retrieve its password; import face information into a device",
  personDataContent42: "MIC",
  personDataContent43: "RECORD_AUDIO allow sound recording",
  personDataContent44:
    "Two-way audio with devices and doorbells; video calls of access control devices; custom alarm sound",
  personDataContent45:
    "Two-way audio between user and device; answering video calls of access control devices; recording a custom alarm sound that is played when an alarm is triggered",
  personDataContent46: "READ_EXTERNAL_STORAGE read external storage",
  personDataContent47: "Used to scan QR code in album to add device or import face information into device",
  personDataContent48: "WRITE_EXTERNAL_STORAGE write to external storage",
  personDataContent49: "Import snapshots or videos into system album",
  personDataContent50: "Download snapshots or videos to system album",
  personDataContent51: "Network",
  personDataContent52: "ACCESS_NETWORK_STATE obtain network status",
  personDataContent54: "When app is running",
  personDataContent55: "Used to obtain network status information to improve video communication efficiency",
  personDataContent56: "ACCESS_WIFI_STATE obtain Wi-Fi information",
  personDataContent57: "INTERNET connect to network",
  personDataContent58: "For Internet connection using SIM card",
  personDataContent59: "CHANGE_NETWORK_STATE edit network status",
  personDataContent60: "Update device status after network changes",
  personDataContent61: "CHANGE_WIFI_STATE change Wi-Fi status",
  personDataContent62: "RECEIVE_BOOT_COMPLETED automatic startup at system boot",
  personDataContent63: "Used for Android persistent connection",
  personDataContent64: "SYSTEM_ALERT_WINDOW display on top of other apps",
  personDataContent65: "When a dialog box opens",
  personDataContent66: "Request for floating box permission to pop up a dialog box in the system",
  personDataContent67: "READ_PHONE_STATE read mobile phone status and identity",
  personDataContent68: "When using the push service",
  personDataContent69: "User obtains mobile phone’s device feature code information",
  personDataContent70: "VIBRATE control device vibration",
  personDataContent71: "Used to vibrate the phone for notifications such as the message push of Xiaomi phones",
  personDataContent72: "DISABLE_KEYGUARD allow app to disable keyboard guard when it is not safe",
  personDataContent73: "When on-screen keyboard is opened",
  personDataContent74: "WAKE_LOCK prevent mobile phone from going into sleep status",
  personDataContent75: "When video is playing",
  personDataContent76: "Used for video playing to prevent mobile phone screen from going to sleep",
  personDataContent77: "FLASHLIGHT control flashlight",
  personDataContent78: "When scanning QR code",
  personDataContent79: "Control flashlight to scan QR code to connect smart device in low-light environment",
  personDataContent80: "MODIFY_AUDIO_SETTINGS change audio settings",
  personDataContent81: "Used for audio settings when having two-way audio with device or doorbell",
  personDataContent82: "Used for data processing before shutdown due to low battery",
  personDataContent83: "When saving or reading video tutorial or configuration file",
  personDataContent84: "Permission to read files in SD card",
  personDataContent85: "When initializing the push service",
  personDataContent86: "Used to receive notification messages",
  personDataContent87: "Used to wake up the screen or unblock radio when receiving alarm notifications",
  personDataContent88: "Custom",
  personDataContent89: "Download upgrade file, configuration file or tutorial video",
  personDataContent90: "Used for file download",
  personDataContent91: "Push service",
  personDataContent92: "Used for message push service on OPPO mobile phones",
  personDataContent93: "Used for message push service on Huawei mobile phones",
  personDataContent94: "Used for message push service on Xiaomi mobile phones",
  personDataContent95: "Used for the JPush message push service",
  personDataContent96: "Bluetooth",
  personDataContent97: "Used to connect to paired Bluetooth devices, so that they can be used for two-way audio",
  personDataContent98: "Used to discover and pair Bluetooth devices and provide audio to the Bluetooth devices",
  personDataContent99: "Light sensor",
  personDataContent100: "Used to prompt user to turn on flashlight when scanning QR code in low-light environment",
  personDataContent101: "Acceleration sensor",
  personDataContent102: "When using the shake function",
  personDataContent103: "Used to obtain the shake status and open the advertising app",
  personDataContent104: "Notification bar",
  personDataContent105: "When using notification service",
  personDataContent106: "Used to display or clear notifications in the bar",
  personDataContent107: "Window service",
  personDataContent108: "When obtaining window size",
  personDataContent109: "Used to fit the window size in the app screen",
  personDataContent110: "Soft keyboard",
  personDataContent111: "Used to display soft keyboard when entering mobile phone number, username, password, etc.",
  personDataContent112: "Power status",
  personDataContent113: "When local video is playing",
  personDataContent114: "Used to wake up the screen when local video is playing",
  personDataContent115:
    "We only ask for a permission when you use the function that needs it. You can turn off permissions at any time in the system settings of your phone.",
  personDataContent116:
    "When you save video contents or message notifications, the app stores them on your phone. This requires the storage permission. The information is necessary for the function. If you refuse it, you cannot save contents, but all other functions remain available.",
  personDataContent117: "To send you message notifications, we need to collect ",
  personDataContent118: "the unique feature value of the client and the language of your phone",
  personDataContent119:
    ". If you refuse, you cannot subscribe to alarm messages, but all other functions remain available. You can turn off message notifications at any time, and we will clear the feature value.",
  personDataContent120:
    "When you add a device, we collect the serial number, register code, password and model of the device as well as the Wi-Fi information of the client, in order to connect the device to the network and to your account.",
  personDataContent121:
    "When you use the device connection service, we collect, in order to connect you to your device,",
  personDataContent122:
    " the device model, UDID, IP address, MAC address, software version, network type, location information (where applicable) and operation records.",
  personDataContent123:
    "When you use live view, we collect the serial number, IP address, port and stream information of the device, in order to show you its pictures.",
  personDataContent124: "Some devices analyze and compare information and raise alarms. These services use ",
  personDataContent125:
    "face information, license plate numbers, attendance personnel information and fingerprint information",
  personDataContent126:
    " that you enter in advance as a benchmark. It is stored on your device and only used for the services that you turned on. Please make sure that you have the consent of the persons concerned.",
  personDataContent127:
    "When you share a device, we collect the serial number and nickname of the device and the usernames of the people with whom you share it. Sharing is only active while you use it. You can stop it at any time.",
  personDataContent128: "When you contact our support, we may ask for ",
  personDataContent129:
    "your name, phone number or e-mail address, organization and device information such as the serial number, ",
  personDataContent130: "in order to verify your identity, find the cause of your problem and solve it.",
  personDataContent131: "We may also collect your personal information in the following scenarios:",
  personDataContent132:
    "When you call our service hotline, the call may be recorded in order to improve the quality of our service.",
  personDataContent133:
    "When you ask us for remote assistance, we need your signature or company seal as an authorization to access your device.",
  personDataContent134:
    "When you return a device for repair, we need your name, phone number and return address. Please back up the data on the device and format it before you return it.",
  personDataContent135:
    "When you have forgotten the password of a device and ask us to generate a new one, we need an identity document to verify that the device is yours.",
  personDataContent136:
    "When you visit our test or exhibition areas, the devices on display may record images of you. They are only used for the demonstration and are deleted regularly.",
  personDataContent137:
    "In order to improve your user experience, we may collect non-personal information about the use of our products, as defined in Chapter 1.",
  personDataContent138:
    " You can adjust the privacy settings of your phone to limit it. The information is collected in the following ways:",
  personDataContent139:
    "We record the adjustments that you make to the settings of the product, in order to offer you functions that suit you better.",
  personDataContent140:
    "We use cookies, web beacons and pixel tags to remember your preferences and to learn how our pages are used. You can delete cookies or refuse them in your browser.",
  personDataContent141:
    "When you use audio recording or media streaming, we collect technical information such as bitrate and delay, in order to improve the quality of the connection.",
  personDataContent142: "（3）Sharing, transfer and disclosure of personal information",
  personDataContent143: "1.Sharing of information",
  personDataContent144:
    "We do not share your personal information with other companies, organizations or individuals, except with authorized partners, carefully selected service providers and regulators, and only for lawful, necessary, specific and clear purposes.",
  personDataContent145:
    "To send you verification codes, we share your mobile phone number with the provider of our text message service.",
  personDataContent146:
    "To push alarm messages to you, we share your phone's push identifier and the alarm information with the manufacturer of your phone.",
  personDataContent147:
    "To offer you cloud services, we store device and account information with our cloud service provider.",
  personDataContent148:
    "When you share devices, files or pictures with other people, these people can see the contents. Please choose them carefully. We are not liable for leaks that your own sharing causes.",
  personDataContent149: "2.Transfer of information ",
  personDataContent150:
    "We do not transfer your personal information to any company, organization or individual, except in the following cases:",
  personDataContent151: "After obtaining your explicit consent.",
  personDataContent152:
    "In the case of a merger, acquisition or bankruptcy, when personal information is transferred as part of it. We require the new holder to remain bound by this policy, or else to ask for your consent again.",
  personDataContent153: "3.Disclosure of information",
  personDataContent154: "We only disclose your personal information in the following cases:",
  personDataContent155:
    "According to applicable laws, we may share, transfer or disclose your personal information without your consent in the following cases:",
  personDataContent156: "When it is directly related to national security or national defense.",
  personDataContent157: "When it is directly related to public safety, public health or major public interests.",
  personDataContent158:
    "When it is directly related to criminal investigation, prosecution, trial or the execution of judgments.",
  personDataContent159:
    "When it protects the life, property or other major legitimate interests of you or others, and your consent is hard to obtain.",
  personDataContent160: "When you have made the personal information public yourself.",
  personDataContent161:
    "When the personal information comes from lawfully public sources, such as news reports or government publications.",
  personDataContent162: "When it is necessary to conclude or perform a contract at your request.",
  personDataContent163:
    "When it is necessary for the safe and stable operation of our products and services, such as finding and handling faults.",
  personDataContent164:
    "When it is necessary for academic research in the public interest, and the published results contain no information that identifies you.",
  personDataContent165: "When laws, regulations or orders of government authorities require it.",
  personDataContent166: "（4）Storage and protection of personal information",
  personDataContent167: "1.Storage of personal information",
  personDataContent168:
    "We keep your personal information only as long as it is necessary for the purposes of this policy or required by law. After you close your account or delete your data, we will delete or anonymize the information within 48 hours of your request.",
  personDataContent169:
    "Parlen stores the personal information that it collects at its place of business, according to local laws.",
  personDataContent170: "2.Security protection of personal information",
  personDataContent171:
    "We have a dedicated security team and protect your personal information with measures such as encryption, access control and security audits. Our information security management is certified according to ISO27001. Nevertheless, please understand that no measure can guarantee 100% security.",
  personDataContent172:
    "Please help us to protect your personal information: keep your username and password secret, use a strong password and do not share it with others.",
  personDataContent173:
    "We have established rules for the management of personal information. Only authorized employees can access it, they are bound to secrecy, and their access is audited regularly.",
  personDataContent174:
    "In the case of a security incident, we will start our emergency plan at once, limit its effects, and inform you by notification, e-mail or phone about the incident, our measures and what you can do yourself.",
  personDataContent175:
    "You have the right to access your personal information. You can view it under Me > My Profile photo or account.",
  personDataContent176:
    "You have the right to correct your personal information. You can change it under Me > My Profile photo or account.",
  personDataContent177: `You have the right to delete your personal information. You can delete it in the app, or send your request to us (${maker.securityMail}).`,
  personDataContent178:
    "You have the right to revoke your authorization. You can turn off permissions in the system settings of your phone, or revoke your privacy authorization in the settings of the app. This does not affect what was done before on the basis of your authorization.",
  personDataContent179:
    "You have the right to close your account. You can do so under Me > My Profile photo or account. After that, we will no longer offer you our services and will delete or anonymize your personal information. ",
  personDataContent180: `If you cannot exercise your rights in these ways, please write to ${maker.serviceMail}. We will answer within fifteen working days after verifying your identity.`,
  personDataContent181: "Allow app to disable keyboard lock",
}
