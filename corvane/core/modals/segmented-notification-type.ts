/** The kinds of the bank's segmented notices. */
export enum SegmentedNotificationType {
  /** Popup in the lower right corner. */
  Type1 = '1',
  /** Popup in the centre: news and advertising. */
  Type2 = '2',
  /** Popup in the centre: a survey. */
  Type3 = '3',
  /** Popup in the centre: recommendations, such as an express credit. */
  Type4 = '4',
  Type5 = '5',
  /** Popup: a survey of clients in the payments section. */
  Type10 = '10',
  /** Notification in the upper right corner; the notification form of type 1. */
  Type11 = '11',
  /** Notification in the upper right corner; the notification form of type 2. */
  Type12 = '12',
  /** Popup: a survey of clients in the salary project. */
  Type13 = '13',
  /** Popup: a survey of clients in currency control. */
  Type15 = '15',
  /** Notification: critical events of the client's adviser. */
  Type16 = '16',
  /** Notification: neutral events of the adviser. */
  Type17 = '17',
  /** Notification: technical events of the adviser. */
  Type18 = '18',
}
