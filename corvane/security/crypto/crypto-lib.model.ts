import { isCryptoType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface CryptoLibDto {
  id: string;
  title: string;
  type: string;
}

/** A kind of crypto token that the bank works with. */
export class CryptoLibModel {
  IsCrypto: boolean;
  /** Its key containers are files: the user can add one. */
  CanAddPse: boolean;
  IsDisable = false;
  IsExist = false;

  constructor(
    public Title: string,
    public Type: SecurityTypes,
    public LibId: string,
  ) {
    this.IsCrypto = isCryptoType(Type);
    this.CanAddPse = Type === SecurityTypes.WEB_MESSAGE_PRO;
  }
}
