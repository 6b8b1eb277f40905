/*
 * Extends the common product list item with what an account plate needs: warnings about restricted
 * money, its overdrafts as credit models, copying of the requisites, and a way to the documents
 * awaiting a signature. The methods take the account from the inherited `model`. The way to the
 * documents leaves its choice in `HistoryListService` before it navigates.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { stopPropagation } from 'corvane/core/utils/dom.utils';
import { HistoryListService } from 'corvane/history/history-list.service';
import { HistoryService } from 'corvane/history/history.service';
import { getAccountRequisites } from 'corvane/products/accounts/account-requisites';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ProductSmallPlateComponent } from 'corvane/products/products-list/components/product-small-plate.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { ProductPlateItemViewModel } from './product-plate-item.view-model';

/** The tab of the history with the documents that wait for a signature. */
const signTab = 'sign';

/** A settlement account on the main page, with its overdrafts. */
@Component({
  selector: 'account-plate-small-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, ProductSmallPlateComponent, TranslatePipe],
  templateUrl: './account-plates-small-item.component.html',
  styleUrl: './account-plates-small-item.component.scss',
})
export class AccountPlatesSmallItemComponent extends ProductListItemBaseComponent<ProductPlateItemViewModel> {
  private readonly _user = inject(UserCorporateBaseService);
  private readonly _clipboard = inject(ClipboardService);

  constructor(
    productAction: ProductActionService,
    productService: ProductService,
    modal: IModalService,
    history: HistoryService,
    bankService: BankService,
    router: Router,
    protected readonly _historyService: HistoryService,
    protected readonly _historyList: HistoryListService,
  ) {
    // The base class takes the bank service before the history, unlike the parameter list above.
    super(productAction, productService, modal, bankService, history, router);
  }

  /** Money that can't be used freely: arrests, other restrictions and unpaid documents in the card file. */
  protected get restrictions(): string[] {
    const { Arrests, Card1, Card2, IsLimited } = this.model?.Model as AccountModel;
    // While the marks are held back, the values of the view model are ignored and the account's
    // own flags decide.
    const known = this.model?.HeldBack.has('marks') ? undefined : this.model;
    // A known card index decides by its counter alone: with a counter of 0 there is no warning,
    // even if `Card1` is set. Without a card index, either flag is enough.
    const hasCardIndex = known?.CardIndex ? known.CardIndex.Counter > 0 : Card1 || Card2;
    // A known `IsLimited` of false overrides a true one on the account, as `??` falls back only on
    // null or undefined. Arrests give the warning in either case. The result holds no, one or both
    // texts.
    return [...((known?.IsLimited ?? IsLimited) || Arrests ? ['Есть ограничения'] : []), ...(hasCardIndex ? ['Есть картотека'] : [])];
  }

  /**
   * The cast checks nothing at run time, so pass only view models made from a credit, such as an
   * account's overdrafts.
   */
  protected getCredit({ Model }: ProductPlateItemViewModel): CreditModel {
    return Model as CreditModel;
  }

  /** With the company's own numbers, without which nobody can pay it. */
  override copyReqDetailsAction(_action: string): void {
    const account = this.model?.Model as AccountModel;
    const text = this._user.getOrganization().pipe(map((organization) => getAccountRequisites(account, organization, this.bank)));
    // The organization arrives asynchronously, so the clipboard service gets the observable rather
    // than a finished text. A rejected copy is shown to the user as an error.
    this._clipboard.copyWhenKnown(text).catch((failure) => this._modal.showError(failure));
  }

  goToHistory(event: Event): void {
    stopPropagation(event);
    // The account and the tab are set before the navigation, so they are in place when the
    // documents page opens. Without a model, undefined replaces any account wanted earlier.
    this._historyList.wantedAccount = this.model?.Model as AccountModel | undefined;
    this._historyList.selectedTab$.next(signTab);
    void this._router.navigateByUrl('/cabinet/documents');
  }
}
