import { HashAlgTypes } from 'corvane/security/crypto/hash-alg-types';
import { fromServerHashAlg } from './hash-alg-names';

export interface PasswordInfoDto {
  hashAlg?: string;
  hashedPassword?: string;
  salt?: string;
}

/** A password in the form in which it may be stored and sent. */
export class PasswordInfoModel {
  HashAlg = HashAlgTypes.md5;
  HashedPassword = '';
  Salt?: string;

  static fromDto(dto: PasswordInfoDto): PasswordInfoModel {
    const info = new PasswordInfoModel();
    info.HashAlg = fromServerHashAlg(dto.hashAlg);
    info.HashedPassword = dto.hashedPassword ?? '';
    info.Salt = dto.salt;
    return info;
  }
}
