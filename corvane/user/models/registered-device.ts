/** A phone with which the user signs in by PIN. */
export interface RegisteredDevice {
  id: string;
  /** What the phone itself gives as its identifier. */
  deviceId: string;
  name: string;
  lastLoginTime: string;
}

export interface DeviceListDto {
  deviceList: RegisteredDevice[];
}
