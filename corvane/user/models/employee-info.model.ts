export interface EmployeeDto {
  fullName: string;
  name?: string;
  surname?: string;
  patronymic?: string;
  /** ISO. */
  firstLogonDate?: string;
  phoneMasked?: string;
  signCode?: string;
  signatureTypeName?: string;
}

/** The employee who is signed in, with their rights in the active company. */
export class EmployeeInfoModel {
  FullName: string;
  Name: string;
  Surname: string;
  Patronymic?: string;
  FirstLogonDate?: string;
  PhoneMasked?: string;
  /** A value of `EmployeeSignCodeEnum`. */
  SignCode?: string;
  /** A caption of `SignatureTypeEnum`. */
  SignatureTypeName?: string;

  constructor(data: EmployeeDto) {
    this.FullName = data.fullName;
    this.Name = data.name ?? '';
    this.Surname = data.surname ?? '';
    this.Patronymic = data.patronymic;
    this.FirstLogonDate = data.firstLogonDate;
    this.PhoneMasked = data.phoneMasked;
    this.SignCode = data.signCode;
    this.SignatureTypeName = data.signatureTypeName;
  }
}
