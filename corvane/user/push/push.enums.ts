/** Whether a device can get the bank's push notices. */
export enum PushStatus {
  /** This device has them already, or can't get them. */
  NOT_AVAILABLE = '0',
  /** Another device gets them now, and this one may take its place. */
  ANOTHER_DEVICE_FOUND = '1',
  AVAILABLE = '2',
}

/** Whether a claim connects or disconnects the push service. */
export enum SetService {
  ON = '1',
  OFF = '0',
}
