/** The kind of content that a skeleton imitates. */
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
