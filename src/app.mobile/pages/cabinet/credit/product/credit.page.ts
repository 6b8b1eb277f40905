import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductActionTypes } from 'corvane/products/actions/product-action-types.enum';
import { ProductActionService } from 'corvane/products/actions/product-action.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { nameCredit } from 'corvane/products/credits/claims/name-credit';
import { CreditInfoBadgeMobileComponent } from 'corvane/products/credits/components/credit-info-badge-mobile.component';
import { FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-details-corporate.view-model';
import { CreditProductTypesCorporate } from 'corvane/products/credits/enums/credit-product-types-corporate.enum';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { CreditRequisitesService } from 'src/app.mobile/custom.module/credit/credit-requisites.service';
import { PictureButtonsComponent } from 'src/app.mobile/shared/picture-buttons/picture-buttons.component';
import { CreditAreaPage } from './credit-area.page';
import { LoanFrameComponent } from './loan-frame.component';
import { UnreadEntryComponent } from './unread-entry.component';

const { Overdraft, Tranche } = CreditProductTypesCorporate;

/** A credit, a tranche or an overdraft: the debt, the next payment and the actions. */
@Component({
  selector: 'credit-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CreditInfoBadgeMobileComponent,
    CustomIconComponent,
    KwNavigateBarModule,
    LoanFrameComponent,
    MoneyComponent,
    PictureButtonsComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
    UnreadEntryComponent,
  ],
  templateUrl: './credit.page.html',
  styles: `
    .visibility {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }

    .muted {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .danger {
      color: var(--danger);
    }

    .account {
      display: flex;
      gap: var(--space-2);
    }

    .account span {
      flex: none;
    }

    .account .name {
      flex: 0 1 auto;
      min-width: 0;
    }
  `,
})
export class CreditPage extends CreditAreaPage {
  Product?: CreditDetailsCorporateViewModel;
  readonly buttons = [
    new ButtonViewModel(ProductActionTypes.product_info, 'О кредите', 0),
    new ButtonViewModel(ProductActionTypes.credit_schedule, 'График платежей', 2),
    new ButtonViewModel('share', 'Поделиться', 3),
    new ButtonViewModel('copy', 'Копировать', 4),
  ];
  enableHiddenButton = false;
  isAccountHidden = false;
  /** Whether the bank accepts claims for early repayment. */
  readonly takesRepayments = new Reading(() => this._features.isAvailableService('REQUEST/CREDIT_PRIOR_REPAYMENT'));

  protected readonly repayment = [DocumentTypes.credit_prior_repayment];
  protected readonly nameCredit = nameCredit;
  protected readonly icons = {
    [ProductActionTypes.credit_schedule]: 'calendar',
    [ProductActionTypes.product_info]: 'info',
    share: 'share',
    copy: 'copy',
  };
  /** The account from which the credit is repaid. */
  protected account?: AccountModel;
  private _isHiding = false;

  constructor(
    private readonly _creditService: CreditService,
    private readonly _modals: IModalService,
    private readonly _requisites: CreditRequisitesService,
    private readonly _productActions: ProductActionService,
    private readonly _features: FeatureToggleService,
  ) {
    super();
  }

  get pageTitle(): string {
    const type = this.Product?.CreditProductType;
    return type === Tranche ? 'Транш' : type === Overdraft ? 'Овердрафт' : 'Кредит';
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this.takesRepayments.resume();
  }

  override ionViewWillLeave(): void {
    this.takesRepayments.end();
    super.ionViewWillLeave();
  }

  /** An overdraft is repaid automatically as soon as money comes in. */
  get canRepay(): boolean {
    return this.Product?.CreditProductType !== Overdraft && !this.Product?.closedCredit;
  }

  toAction(action: string): void {
    if (action === 'share') this.share();
    else if (action === 'copy') this.copyToClipboard();
    else this._productActions.handleProductAction(this.Product?.Model, action);
  }

  goToRepayments(): void {
    void this._router.navigate(['/cabinet/credit', this.id, 'early-repayment'], { queryParams: { isCredit: true } });
  }

  /** Changes the page only after the bank has confirmed the change. */
  hide(): void {
    const credit = this.Product?.Model;
    if (!credit || this._isHiding) return;
    const hidden = !this.isAccountHidden;
    this._isHiding = true;
    this._products
      .changeAccountVisibility(credit.Number, hidden)
      .pipe(finalize(() => (this._isHiding = false)))
      .subscribe({
        next: () => {
          this.isAccountHidden = hidden;
          this._products.updateProduct(credit.ProductType);
          this._modals.showSuccess(hidden ? 'Скрыто. Показать снова можно в разделе «Скрытые счета»' : 'Снова на главной странице');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  share(): void {
    if (this.Product) this._requisites.share(this.Product);
  }

  copyToClipboard(): void {
    if (this.Product) this._requisites.copy(this.Product);
  }

  getStaysButtonText({ Arrests, IsLimited }: AccountModel): string {
    return Arrests ? 'Счет арестован' : IsLimited ? 'Имеются ограничения' : '';
  }

  protected override show({ credit, line }: FoundCredit): void {
    const known = this.Product?.NextPayment;
    this.Product = new CreditDetailsCorporateViewModel(credit);
    // Shows the last known payment until the schedule has been read again.
    this.Product.NextPayment = known;
    this.enableHiddenButton = !line;
    this.isAccountHidden = credit.hiddenByClient === 'true';
    this._readMore(this.Product);
  }

  private _readMore(product: CreditDetailsCorporateViewModel): void {
    const { CreditInformation } = product;
    this._add(this._creditService.getCreditPaymentScheduleCorporate(product.ContractId), (operations) => product.setPayments(operations));
    this._add(this._products.getList(), ({ Accounts }) => {
      this.account = Accounts.find(({ Number: number }) => number === CreditInformation?.RepaymentAccount);
    });
  }
}
