/** The methods of the platform's hub that the client calls, by proxy and member. */
export const serverMethods = {
  betServer: {
    join: 'Join',
    multiJoin: 'MultiJoin',
    joinComboBet: 'JoinComboBet',
    JoinLeaderboard: 'JoinLeaderboard',
  },
  chatServer: {
    updateConnectionActiveTime: 'UpdateConnectionActiveTime',
    getInitialData: 'GetInitialData',
    getInitialDataAnonymity: 'GetInitialDataAnonymity',
    addMessage: 'AddMessage',
    addMessageMulticast: 'AddMessageMulticast',
    addMessageAnonymity: 'AddMessageAnonymity',
    getHistoryMessage: 'GetHistoryMessage',
    getHistoryMessageCount: 'GetHistoryMessageCount',
    getRoomUnreadCount: 'GetRoomUnreadCount',
    updateRoomActiveTime: 'UpdateRoomActiveTime',
    setHistoryMessageClearTime: 'SetHistoryMessageClearTime',
    addCustomerServiceWaiting: 'AddCustomerServiceWaiting',
    addGroupRoom: 'AddGroupRoom',
    removeGroupRoom: 'RemoveGroupRoom',
    setGroupRoomName: 'setGroupRoomName',
    addGroupRoomMember: 'AddGroupRoomMember',
    removeGroupRoomMember: 'RemoveGroupRoomMember',
    getGroupRoomMember: 'GetGroupRoomMember',
    updateGroupRoomReadOnly: 'UpdateGroupRoomReadOnly',
    updateGroupRoomMemberReadOnly: 'UpdateGroupRoomMemberReadOnly',
    setGroupRoomAnnouncement: 'setGroupRoomAnnouncement',
    setGroupRoomMemberRole: 'SetGroupRoomMemberRole',
    addBrowserLog: 'AddBrowserLog',
    setCustomerServiceRating: 'setCustomerServiceRating',
    addGroupRoomAnnouncementByJSON: 'AddGroupRoomAnnouncementByJSON',
    removeGroupRoomAnnouncementByJSON: 'RemoveGroupRoomAnnouncementByJSON',
  },
  wechatServer: {
    getWechatLoginInitial: 'GetWechatLoginInitial',
  },
} as const

/** The methods that the hub calls on the client, by group and adapter. */
export const clientMethods = {
  betClient: {
    receiveWinningNumberAdapter: 'ReceiveWinningNumber',
    updateIssueStatisticAdapter: 'UpdateStatistic',
    updateComboBetGameItem: 'updateComboBetGameItem',
    updateLeaderBoard: 'updateLeaderBoard',
  },
  toastNotifyClient: {
    toastNotification: 'ToastNotification',
  },
  betAwardNotifyClient: {
    betAwardNotify: 'BetAwardNotify',
  },
  CancelDepositNotifyClient: {
    CancelDepositNotify: 'CancelDepositNotify',
  },
  userInfoPrivilegesClient: {
    userInfoPrivileges: 'UserInfoPrivileges',
  },
  wechatClient: {
    qrCodeLogin: 'QrCodeLogin',
  },
  WebSiteURLConfig: {
    WebSiteURLConfig: 'WebSiteURLConfig',
  },
  URLList: {
    URLList: 'WebSiteURLList',
  },
  BetCollection: {
    update: 'UpdateBetCollection',
  },
  BindElectronicPurseNotifyClient: {
    BindElectronicPurseNotify: 'BindElectronicPurse',
  },
  chatClient: {
    receiveMessageAdapter: 'ReceiveMessage',
    removeMessageAdapter: 'RemoveMessage',
    changeOnlineStateAdapter: 'ChangeOnlineState',
    clearHistoryMessageAdapter: 'ClearHistoryMessage',
    startCustomerServiceServingAdapter: 'StartCustomerServiceServing',
    finishCustomerServiceServingAdapter: 'FinishCustomerServiceServing',
    addRoom: 'AddRoom',
    removeRoom: 'RemoveRoom',
    changeRoomName: 'ChangeRoomName',
    addRoomMember: 'AddRoomMember',
    removeRoomMember: 'RemoveRoomMember',
    changeRoomAnnouncement: 'ChangeRoomAnnouncement',
    updateRoomReadOnly: 'UpdateRoomReadOnly',
    updateRoomMemberReadOnly: 'UpdateRoomMemberReadOnly',
    setRoomMemberRole: 'SetRoomMemberRole',
  },
  instantMessageClient: {
    receiveMessage: 'ReceiveInstantMessage',
  },
} as const
