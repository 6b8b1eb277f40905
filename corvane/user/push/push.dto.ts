import type { SetService } from './push.enums';

/** What the bank's server knows of this device. */
export interface DevicePushStatus {
  /** A `PushStatus`. */
  code?: string;
  /** A `ServiceStatus`. */
  status?: string;
  /** The device that gets the pushes now. */
  deviceId?: string;
  deviceName?: string;
  /** "false" when the server already has this device's current token. */
  changePush?: string;
  /** "false" when the user is to be offered the service. */
  enterAfter?: string;
}

/** The data for a claim that connects or disconnects a device. */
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

/** A notice from the bank to a company. */
export interface BankNotice {
  id: string;
  notificationHeader: string;
  notificationSendDate: string;
  notificationText: string;
  /** The id by which the picture is loaded. */
  notificationPicture?: string;
  /** A web address, or a page of the app. */
  notificationButtonLink?: string;
}

export interface UnreadNoticesDto {
  count: number;
}
