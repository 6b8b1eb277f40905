/*
 * Flattens a product and its bank's details into the fields a page shows, then builds the list of
 * requisites from them. The constructor copies the values once, so later changes to the product
 * don't reach the copies.
 */
import { Money } from 'corvane/core/models/money';
import { ProductBaseModel } from './product-base.model';

export interface ProductRequisite {
  Title: string;
  Key: string;
  Value: string;
}

/** The data of a product's page, including the requisites for a transfer to it. */
export class ProductDetailsViewModel<TModel extends ProductBaseModel = ProductBaseModel> {
  Model!: TModel;
  Id!: string;
  Title!: string;
  Number!: string;
  Balance!: Money;
  IsCurrency!: boolean;
  RawBeginDate?: Date;
  RawEndDate?: Date;
  BankName?: string;
  BankCorrAcc?: string;
  BankInn?: string;
  BankKpp?: string;
  BankBik?: string;
  Requisites: ProductRequisite[] = [];

  /** Without a product all fields stay empty. */
  constructor(model?: TModel | null) {
    if (!model) return;
    this.Model = model;
    this.Id = model.Id;
    // The user's own name wins; an empty alias falls back to the bank's name.
    this.Title = model.Alias || model.Title;
    this.Number = model.Number;
    this.Balance = new Money(model.Balance, model.Currency);
    this.IsCurrency = !this.Balance.isSameCurrency('RUB');
    this.RawBeginDate = model.BeginDate;
    this.RawEndDate = model.EndDate;
    // Safe to destructure without bank data, as the product then holds an empty object.
    const { name, correspondentAccount, inn, kpp, bic } = model.BankingInformation;
    this.BankName = name;
    this.BankCorrAcc = correspondentAccount;
    this.BankInn = inn;
    this.BankKpp = kpp;
    this.BankBik = bic;
    this.setRequisites();
  }

  /**
   * Replaces the whole list, so call it again after changing a bank field. It reads `Model` and
   * throws on an instance created without a product.
   */
  setRequisites(): void {
    const rows: [string, string, string | undefined][] = [
      ['Получатель', 'Payee', this.Model.Payee],
      ['Банк получателя', 'BankName', this.BankName],
      ['Номер счёта', 'FormattedNumber', this.Model.Number],
      ['Корреспондентский счёт', 'BankCorrAcc', this.BankCorrAcc],
      ['ИНН банка', 'BankInn', this.BankInn],
      ['КПП банка', 'BankKpp', this.BankKpp],
      ['БИК', 'BankBik', this.BankBik],
    ];
    // Leaves out rows whose value is undefined, empty or a single space; the others keep their
    // order.
    this.Requisites = rows.flatMap(([Title, Key, Value]) => (Value && Value !== ' ' ? { Title, Key, Value } : []));
  }
}
