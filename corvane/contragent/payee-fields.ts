import { distinctUntilChanged, Observable, Subject, takeUntil } from 'rxjs';

import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import type { AccountCorrection } from './account-correction';
import { ContragentDaDataManagerService } from './contragent-dadata-manager.service';
import { contragentSelectItemFactory } from './contragent-select-items';
import { ContragentModel } from './contragent.model';
import { CorrDirectionModel } from './corr-direction.model';
import { fillAccountByBik, fillBikByAccount, hasKept, noticeCorrection } from './known-accounts';
import { RequisitesOwner } from './requisites-owner';

interface PayeeForm<TName extends string> {
  readonly ControlsMap: Record<TName, FormControlViewModel>;
  readonly takeUntil$: Observable<unknown>;
}

/** What each form does in its own way. */
interface PayeeWays {
  /** Fills in the other requisites of the payee. Without a payee clears them. */
  take(payee?: ContragentModel): void;
  /** Which of the payee's accounts the form proposes. */
  propose(accounts: CorrDirectionModel[]): Partial<CorrDirectionModel> | undefined;
  /** Fills in account and bank together, if the form has to know of both at once. */
  fill?(account: string, bik: string): void;
  /** The INN in a form that suggests companies from the register. */
  getInn?(): string | undefined;
}

/**
 * Whom a payment's form pays: the fields of the name, the account and its bank. The user chooses somebody from the company's directory or
 * from the state's register, or types a name. A payment request has its payer in these fields.
 */
export class PayeeFields {
  /** The payee in the directory, if known. */
  chosen?: ContragentModel;
  readonly owner = new RequisitesOwner();
  /** Emits the payee chosen from the directory, or undefined for any other. */
  readonly onChoose = new Subject<ContragentModel | undefined>();
  correction!: AccountCorrection<ContragentModel>;

  private _name!: AutocompleteInputFormControlViewModel;
  private _account!: AutocompleteInputFormControlViewModel;
  private _bik!: FormControlViewModel;

  constructor(private readonly _ways: PayeeWays) {}

  start<TName extends string>({ ControlsMap, takeUntil$ }: PayeeForm<TName>, names: Record<'name' | 'account' | 'bik', TName>): void {
    this._name = ControlsMap[names.name] as AutocompleteInputFormControlViewModel;
    this._account = ControlsMap[names.account] as AutocompleteInputFormControlViewModel;
    this._bik = ControlsMap[names.bik];
    this.correction = noticeCorrection(
      this._account,
      this._bik,
      () => this.chosen,
      (payee) => this._name.setValue(toPayeeItem(payee)),
    );
    this._name.ValueChanges.pipe(takeUntil(takeUntil$)).subscribe((item) => this._follow(item));
    const follow = (field: FormControlViewModel, act: (value: string) => void) =>
      field.ValueChanges.pipe(distinctUntilChanged(), takeUntil(takeUntil$)).subscribe((value) => act(value ?? ''));
    follow(this._account, (number) => {
      if (number) this.note();
      this.refillBikByAccNumber(number);
    });
    follow(this._bik, (code) => {
      if (code) this.note();
      this.refillAccNumberByBik(code);
    });
  }

  refillAccNumberByBik(bik: string): void {
    fillAccountByBik(this._account, bik, this.chosen);
  }

  refillBikByAccNumber(account: string): void {
    fillBikByAccount(this._bik, account, this.chosen);
  }

  /** What the user has just entered belongs to the payee whom they have named: for another one it is cleared. */
  note(): void {
    this.owner.note(this._name.getValue()?.Name.trim());
  }

  /** Offers the payees of the directory, and keeps what the register has suggested for the name that is being typed. */
  offer(payees: ContragentModel[]): void {
    this._name.setItems([...payees.map(toPayeeItem), ...this._name.items.filter(isOfRegister)]);
    // The user may be typing: the new items aren't filtered yet.
    this._name.SearchedText = undefined;
  }

  /** Offers the payees as they are now. Whoever has been chosen stays as they are, until the user chooses them again. */
  renew(payees: ContragentModel[]): void {
    this.offer(payees);
    this.correction.renew(payees);
  }

  /** Offers the accounts of the payee, and proposes one of them. Without a payee an account that was typed stays. */
  choose(payee?: ContragentModel): void {
    const isFormer = this._account.items.some(({ Value }) => this._account.modelFormat(Value) === this._account.getValue());
    const isKept = hasKept(this._account, this._bik, payee, this.chosen);
    this.chosen = payee;
    const accounts = payee?.Accounts ?? [];
    this._account.setItems(accounts.map(toAccountItem));
    if (!isKept && (payee || isFormer)) this._fill(this._ways.propose(accounts));
    this.onChoose.next(payee);
  }

  /** The user has typed a name, or chosen one from the list. */
  private _follow(item?: SelectItemModel | null): void {
    const payee: unknown = item?.RelatedData;
    if (!item || !(payee instanceof ContragentModel)) {
      if (this.owner.isOther(item?.Name)) this._forget();
      return;
    }
    if (payee === this.chosen) return;
    if (isOfRegister(item)) return this._takeFromRegister(payee);
    this.owner.take(payee.Name);
    this._ways.take(payee);
    this.choose(payee);
  }

  /** The register has no accounts: one that the user has already entered for this company stays. */
  private _takeFromRegister(company: ContragentModel): void {
    const inn = this._ways.getInn?.();
    if (inn ? inn !== company.Inn : this.owner.isOther(company.Name)) this._forget();
    this.owner.set(company.Name);
    this._ways.take(company);
    this.choose();
  }

  private _forget(): void {
    this.owner.take();
    this._ways.take();
    this.choose();
    this._fill();
  }

  private _fill({ CorrAccNumber = '', CorrBankBik = '' }: Partial<CorrDirectionModel> = {}): void {
    if (this._ways.fill) return this._ways.fill(CorrAccNumber, CorrBankBik);
    this._account.setValue(CorrAccNumber, true, false);
    this._bik.setValue(CorrBankBik, true, false);
  }
}

export const toPayeeItem = (payee: ContragentModel) => contragentSelectItemFactory(payee, 'Контрагенты');

const isOfRegister = ({ GroupName }: SelectItemModel) => GroupName === ContragentDaDataManagerService.groupName;

function toAccountItem({ AccDesctription, BankName, CorrAccNumber }: CorrDirectionModel): SelectItemModel {
  return new SelectItemModel(CorrAccNumber, CorrAccNumber ?? '', [AccDesctription, BankName].filter(Boolean).join(', '));
}
