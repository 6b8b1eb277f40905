/** The kind of data that an event carries. */
export enum TrackerEventDataType {
  ActiveStatus = 'ActiveStatus',
}
