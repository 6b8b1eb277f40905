import { Directive, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { Router } from '@angular/router';
import { filter, finalize, map, Observable, Subject, takeUntil, tap } from 'rxjs';

import { BankInternationalDetails } from 'corvane/contragent/bank-details.dto';
import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { copyToClipboard } from 'corvane/core/utils/clipboard.utils';
import { stopPropagation } from 'corvane/core/utils/dom.utils';
import { HistoryService } from 'corvane/history/history.service';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { RenameExecutorViewModel } from 'corvane/products/actions/rename-executor.view-model';
import { ProductBaseModel } from 'corvane/products/core/models/product-base.model';
import { ProductDetailsViewModel } from 'corvane/products/core/models/product-details.view-model';
import { ProductService } from 'corvane/products/core/product.service';
import { getRequisitesText } from 'corvane/products/core/requisites-text';
import { AccountCloseActionModel, AccountClosureDocument } from './account-close-action.model';
import { ProductListItemViewModel } from './product-list-item.view-model';

/** The statuses of completed claims. */
const endedStatuses = ['decline', 'cancel', 'rejected', 'refused', 'revoked', 'end'];

/** The base of product plates and badges. It runs the actions of the product. `product-row-base` has a class of the same name for table rows. */
@Directive()
export class ProductListItemBaseComponent<TItem extends ProductListItemViewModel = ProductListItemViewModel> implements OnDestroy {
  @Output() readonly NavigateClick = new EventEmitter<unknown>();

  EditMode = false;
  /** True while the user selects accounts to close: the menu is then disabled. */
  ClosedAccMode = false;
  loadingProduct = false;
  showHint = false;
  closeModel = new AccountCloseActionModel();
  bank?: BankInternationalDetails | null;
  readonly unsubscriber$ = new Subject<void>();

  /** The data of the field with the product's name. */
  renameModel?: RenameExecutorViewModel;

  private _item?: TItem;
  private _product?: ProductBaseModel;

  constructor(
    protected readonly _productAction: ProductActionService,
    protected readonly _productService: ProductService,
    protected readonly _modal: IModalService,
    protected readonly _bankService: BankService,
    protected readonly _history: HistoryService,
    protected readonly _router: Router,
  ) {
    this._productService
      .getVisibilityOptions()
      .ValueChanges.pipe(takeUntil(this.unsubscriber$))
      .subscribe(() => this._product && this.setProduct(this._product));
  }

  /** The parent passes a view model or a product, which is then converted. */
  @Input()
  get model(): TItem | undefined {
    return this._item;
  }
  set model(model: TItem | ProductBaseModel | null | undefined) {
    if (model instanceof ProductBaseModel) this.setProduct(model);
    else this._setItem(model ?? undefined);
    if (!this.bank && this._item?.Model.SwiftBankingInformation) this._readBank().pipe(takeUntil(this.unsubscriber$)).subscribe();
  }

  ngOnDestroy(): void {
    this.unsubscriber$.next();
    this.unsubscriber$.complete();
  }

  setProduct(product: ProductBaseModel): void {
    this._product = product;
    this._setItem(this.createViewModel(product));
  }

  /** Override it for another view model. */
  createViewModel(product: ProductBaseModel): TItem {
    return new ProductListItemViewModel(product) as TItem;
  }

  createRenameViewModel({ Id, Title, Alias }: ProductBaseModel): RenameExecutorViewModel {
    return new RenameExecutorViewModel(Id, Title, Alias, { withoutPen: true });
  }

  /** Shows a new name that the bank has saved, before the list is read again. */
  rename(alias: string): void {
    if (!this._item) return;
    const { Model } = this._item;
    Model.Alias = alias;
    this._item.Title = alias || Model.Title;
  }

  selectMenu(action: string, event?: Event): void {
    if (this.ClosedAccMode) return;
    if (action === ProductActionTypes.rename) {
      this.EditMode = !this.EditMode;
      return;
    }
    stopPropagation(event);
    if (this.EditMode || !this.model) return;

    if (action === ProductActionTypes.copyReqDetails) {
      this.copyReqDetailsAction(action);
      return;
    }
    this.loadingProduct = true;
    const { Model } = this.model;
    this._productAction
      .handleProductAction(Model, action, action === ProductActionTypes.copySwiftRequisites ? this._readProductInfo() : undefined)
      .pipe(
        takeUntil(this.unsubscriber$),
        finalize(() => (this.loadingProduct = false)),
      )
      .subscribe({ error: () => undefined });
  }

  toggleHint(): void {
    this.showHint = !this.showHint;
  }

  /** The active claims to close the account. */
  checkIfRequestExists(accId: string): AccountClosureDocument[] | undefined {
    return this.closeModel.closureDocuments?.filter(({ AccId, Status }) => AccId === accId && !endedStatuses.includes(Status.Status));
  }

  /** The requisites for payments from abroad, one per line. */
  getProductInfo(): string[] {
    const { Currency, SwiftBankingInformation } = this.model?.Model ?? {};
    const { corrSwift = '', intermediaryBank = '', intermediarySwift = '' } = SwiftBankingInformation ?? {};
    return [
      `Расчетный счет: ${this.model?.Number ?? ''}`, // untranslated
      `Валюта счета: ${Currency ?? ''}`, // untranslated
      `Код SWIFT: ${corrSwift}`, // untranslated
      `Банк: ${this.bank?.interFullName ?? ''}`, // untranslated
      `Юридический адрес Банка: ${this.bank?.interAddress ?? ''}`, // untranslated
      `Основной Банк-корреспондент: ${intermediaryBank}`, // untranslated
      `Код SWIFT банка корреспондента: ${intermediarySwift}`, // untranslated
    ];
  }

  copyReqDetailsAction(_action: string): void {
    const { Requisites } = new ProductDetailsViewModel(this.model?.Model);
    const text = getRequisitesText(Requisites.map(({ Title, Value }) => [Title, Value]));
    if (copyToClipboard(text)) this._modal.showSuccess('Скопировано в буфер обмена');
    else this._modal.showError('Не удалось скопировать в буфер обмена');
  }

  private _setItem(item?: TItem): void {
    this._item = item;
    this.renameModel = item && this.createRenameViewModel(item.Model);
  }

  /** Shows an error if the bank's details can't be read, as a payer abroad needs them. */
  private _readProductInfo(): string[] | Observable<string[]> {
    if (this.bank) return this.getProductInfo();
    return this._readBank().pipe(
      tap((bank) => bank || this._modal.showError('Не удалось узнать реквизиты банка. Попробуйте ещё раз')),
      filter(Boolean),
      map(() => this.getProductInfo()),
      takeUntil(this.unsubscriber$),
    );
  }

  /** Only needed for accounts with SWIFT requisites. It is called early, so that the user seldom has to wait. */
  private _readBank(): Observable<BankInternationalDetails | null> {
    return this._bankService.getInternationalDetails().pipe(tap((bank) => (this.bank = bank)));
  }
}
