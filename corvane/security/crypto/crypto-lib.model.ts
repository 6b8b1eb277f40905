import { isCryptoType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';

export interface CryptoLibDto {
  id: string;
  title: string;
  type: string;
}

/** A kind of crypto token that the bank supports. */
export class CryptoLibModel {
  IsCrypto: boolean;
  /** The keys are kept in files, and the user can add one. */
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
