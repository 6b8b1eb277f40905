import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { BankRuModel } from './bank-ru.model';
import { TreasuryAccountDto } from './bank.dto';

/** A bank as a suggestion of a BIC field. */
export class SelectBankModel extends SelectItemModel {
  constructor(
    { value, name }: { value: string; name: string },
    /** The bank's correspondent account. */
    readonly Account = '',
    /** The name that the form shows beside the BIC. */
    readonly BankName = '',
    readonly TreasuryAccounts: TreasuryAccountDto[] = [],
  ) {
    super(value, name);
  }

  static fromBank({ Bik, Name, CorrAccount, TreasuryAccounts }: BankRuModel, bankName = Name): SelectBankModel {
    return new SelectBankModel({ value: Bik, name: `${Name} (${Bik})` }, CorrAccount, bankName, TreasuryAccounts);
  }
}
