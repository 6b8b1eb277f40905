/*
 * Copies a certificate record into read-only fields and derives from it a QR picture, formatted
 * dates, a validity flag and an expiry text. The flag and the text are computed once, at
 * construction, against the current day; they do not follow the clock, so a model kept longer
 * needs `getDayStay` called again.
 */
import dayjs from 'dayjs';

import { AppOptions } from 'corvane/app/app.options';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { getCountForms } from 'corvane/core/utils/string.utils';
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface PaycontrolCertInfoDto {
  createdAt?: string;
  deviceId?: string;
  deviceType?: string;
  expirationDate?: string;
  keyStoreType?: string;
  keyVersion?: string;
  keyWithFingerPrint?: boolean;
  payControlUserId?: string;
  publicKey?: string;
  systemId?: string;
  userFullName?: string;
  userId?: string;
  libId?: string;
  /**
   * Accepts the enum's values as plain strings.
   */
  cryptoTypeCode?: `${SecurityTypes}`;
  serial?: string;
  hexSerial?: string;
  issuerName?: string;
  subjectName?: string;
  validFrom?: string;
  validTo?: string;
  isTemporary?: boolean;
  status?: string;
  qrCode?: string;
}

/** The user's certificate of the confirmation application. */
export class PaycontrolCertInfoModel {
  /**
   * `_record` has to be assigned before these initialisers run, which holds when
   * `useDefineForClassFields` is off; native class fields would run first and read from undefined.
   */
  readonly CreatedAt = this._record.createdAt;
  readonly DeviceId = this._record.deviceId;
  readonly DeviceType = this._record.deviceType;
  readonly ExpirationDate = this._record.expirationDate;
  readonly KeyStoreType = this._record.keyStoreType;
  readonly KeyVersion = this._record.keyVersion;
  readonly KeyWithFingerPrint = this._record.keyWithFingerPrint;
  readonly PayControlUserId = this._record.payControlUserId;
  readonly PublicKey = this._record.publicKey;
  readonly SystemId = this._record.systemId;
  readonly UserFullName = this._record.userFullName;
  readonly UserId = this._record.userId;
  readonly LibId = this._record.libId;
  readonly CryptoTypeCode = this._record.cryptoTypeCode;
  readonly Serial = this._record.serial;
  readonly HexSerial = this._record.hexSerial;
  readonly IssuerName = this._record.issuerName;
  readonly SubjectName = this._record.subjectName;
  readonly ValidFrom = this._record.validFrom;
  readonly ValidTo = this._record.validTo;
  readonly IsTemporary = this._record.isTemporary;
  readonly Status = this._record.status;
  /** A picture for the application to scan. */
  readonly QrCode = this._record.qrCode ? `data:image/gif;base64,${this._record.qrCode}` : '';
  /**
   * The end date shown comes from `validTo`, as does the day count, and not from `expirationDate`.
   */
  readonly FormatedExpirationDate = formatDateTostring(this._record.validTo);
  readonly FormatedValidFromDate = formatDateTostring(this._record.validFrom);
  /** Says that the certificate ends soon or has ended; otherwise empty. */
  DayStay = '';
  isValid = true;

  constructor(private readonly _record: PaycontrolCertInfoDto) {
    this.getDayStay();
  }

  getDayStay(): void {
    const end = parseDate(this.ValidTo);
    // Without a usable end date the previous flag and text stay, at construction `true` and empty.
    if (!end) return;
    // Counted from midnight, so the time of the call does not matter: an end in five days at 09:00
    // is 5 days and 9 hours away, cut to 5.
    const days = dayjs(end).diff(dayjs().startOf('day'), 'day');
    // An end later today gives 0 and already counts as expired.
    this.isValid = days >= 1;
    // Below, the warning limit is exclusive: with 30, the text appears from 29 days down. An unset
    // limit counts as 0, which no valid certificate falls below, so there is no text.
    if (!this.isValid) this.DayStay = 'Срок действия сертификата истек';
    else if (days < (AppOptions.Instance.certificateExpirationWarning ?? 0))
      this.DayStay = `завершится через ${days} ${getCountForms(days, ['день', 'дня', 'дней'])}`;
    else this.DayStay = '';
  }
}
