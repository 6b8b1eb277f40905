import { BankingInformationDto } from 'corvane/products/core/models/product.dto';

/** What the bank says to who wants to pay to an account. */
export interface TransferDetailDto extends Omit<BankingInformationDto, 'inn' | 'kpp'> {
  accNumber: string;
  payee?: string;
  inn?: string;
  kpp?: string;
}

/** The text of a payment code by the national standard, which the apps of all banks read. It is in UTF-8, hence the 2. */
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
  const written = Object.entries(fields).flatMap(([key, value]) => (value ? `${key}=${value.replaceAll('|', ' ')}` : []));
  return ['ST00012', ...written].join('|');
}
