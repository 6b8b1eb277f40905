/*
 * Extends the account user data with two numbers, copied unchanged from the same dto that the base
 * constructor receives.
 */
import { AccountUserInfoDto, AccountUserInfoModel } from './account-user-info.model';

export interface PhoneUserInfoDto extends AccountUserInfoDto {
  corrAccNumber?: string;
  corrCardNumber?: string;
}

/** The person behind a phone number. */
export class PhoneUserInfoModel extends AccountUserInfoModel {
  CorrAccNumber?: string;
  CorrCardNumber?: string;

  constructor(dto?: PhoneUserInfoDto | null) {
    super(dto);
    // Without a dto both numbers stay undefined.
    if (!dto) return;
    this.CorrAccNumber = dto.corrAccNumber;
    this.CorrCardNumber = dto.corrCardNumber;
  }
}
