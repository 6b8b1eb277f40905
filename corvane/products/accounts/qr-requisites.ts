import { BankingInformationDto } from 'corvane/products/core/models/product.dto';

/** The bank's requisites for payments to an account. */
export interface TransferDetailDto extends Omit<BankingInformationDto, 'inn' | 'kpp'> {
  accNumber: string;
  payee?: string;
  inn?: number | string;
  kpp?: number | string;
}

/** The text of a payment QR code by the national standard (GOST), which all banks' apps read. The 2 in its header stands for UTF-8. */
export function getQrRequisites({ accNumber, bic, correspondentAccount, inn, kpp, name, payee }: TransferDetailDto): string {
  const fields = {
    Name: payee,
    PersonalAcc: accNumber,
    BankName: name,
    BIC: bic,
    CorrespAcc: correspondentAccount,
    PayeeINN: inn,
    KPP: kpp,
  };
  const written = Object.entries(fields).flatMap(([key, value]) => (value ? `${key}=${String(value).replaceAll('|', ' ')}` : []));
  return ['ST00012', ...written].join('|');
}
