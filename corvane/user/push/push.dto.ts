import type { SetService } from './push.enums';

/** How the bank's server knows this device. */
export interface DevicePushStatus {
  /** A `PushStatus`. */
  code?: string;
  /** A `ServiceStatus`. */
  status?: string;
  /** The device that gets the pushes now. */
  deviceId?: string;
  deviceName?: string;
  /** "false" when the server has this device's present token. */
  changePush?: string;
  /** "false" when the user is to be offered the service. */
  enterAfter?: string;
}

/** Of what the bank makes a claim. */
export interface PushClaimDto {
  action: `${SetService}`;
  deviceId: string;
  deviceName: string;
  deviceIdOld: string | null;
  deviceNameOld: string | null;
}

export interface PushReportDto {
  msgId: string;
  dateTime: string;
  status: string;
}

/** Something that the bank tells a company. */
export interface BankNotice {
  id: string;
  notificationHeader: string;
  notificationSendDate: string;
  notificationText: string;
  /** By which the picture can be fetched. */
  notificationPicture?: string;
  /** A web address, or a page of the app. */
  notificationButtonLink?: string;
}

export interface UnreadNoticesDto {
  count: number;
}
