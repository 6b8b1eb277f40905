/** Whether the user still gets messages at the current number. */
export enum AccessOldPhone {
  Yes = 1,
  No = 2,
}

export interface ChangePhoneDto {
  accessOldPhone: AccessOldPhone;
  newPhone: string;
  oldPhone: string;
  firstname?: string;
  secondname?: string;
  lastname?: string;
  docnum?: string;
  secretWord?: string;
}

/** The request to change the phone number. Users who have lost the current one identify themselves in another way. */
export class ChangePhoneModel {
  AccessOldPhone = AccessOldPhone.Yes;
  NewPhone = '';
  OldPhone = '';
  FullName = '';
  DocNum = '';
  SecretWord = '';

  toDto(): ChangePhoneDto {
    const dto: ChangePhoneDto = { accessOldPhone: this.AccessOldPhone, newPhone: this.NewPhone, oldPhone: this.OldPhone };
    if (this.AccessOldPhone !== AccessOldPhone.No) return dto;
    const [firstname, secondname, lastname] = this.FullName.trim().split(/\s+/);
    return { ...dto, firstname, secondname, lastname, docnum: this.DocNum, secretWord: this.SecretWord.toUpperCase() };
  }
}
