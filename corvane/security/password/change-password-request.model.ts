/*
 * Collects the hashed passwords for a change and turns them into the request body. Optional fields
 * are added only when they have a value, so the body has no empty salts.
 */
import { toServerHashAlg } from 'corvane/security/session/hash-alg-names';
import { PasswordInfoModel } from 'corvane/security/session/password-info.model';
import { SecurityModuleOptions } from 'corvane/security/options/security-module.options';

export interface ChangePasswordRequestDto {
  newHashAlg: string;
  newHashedPassword: string;
  newSalt?: string;
  oldHashAlg?: string;
  oldHashedPassword?: string;
  oldSalt?: string;
  potentialHashes?: string[];
}

export class ChangePasswordRequestModel {
  NewPassword = new PasswordInfoModel();
  OldPassword?: PasswordInfoModel;
  /** The new password, hashed in the same way as each former one. */
  SaltedPassword?: string[];

  toDto(): ChangePasswordRequestDto {
    const { NewPassword, OldPassword, SaltedPassword } = this;
    const dto: ChangePasswordRequestDto = {
      newHashAlg: toServerHashAlg(NewPassword.HashAlg),
      newHashedPassword: NewPassword.HashedPassword,
    };
    if (NewPassword.Salt) dto.newSalt = NewPassword.Salt;
    // Without an old password, none of its three fields is sent.
    if (OldPassword) {
      dto.oldHashAlg = toServerHashAlg(OldPassword.HashAlg);
      dto.oldHashedPassword = OldPassword.HashedPassword;
      if (OldPassword.Salt) dto.oldSalt = OldPassword.Salt;
    }
    // The hashes are sent only if the option is on at the time of this call, even if the list was
    // filled before. An empty list is still sent.
    if (SaltedPassword && SecurityModuleOptions.Instance.UseChangePasswordV2) dto.potentialHashes = SaltedPassword;
    return dto;
  }
}
