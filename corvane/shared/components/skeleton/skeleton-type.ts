/** The content that a skeleton stands in for. */
export enum SkeletonType {
  mailItem,
  claimItem,
  historyItem,
  paymentToSelf,
  currencyExchange,
  newMail,
  smsNotifications,
  stories,
  banner,
  fullscreenStories,
  accountsList,
  statementsList,
  finAnalytics,
  contragent,
  beneficiary,
}
