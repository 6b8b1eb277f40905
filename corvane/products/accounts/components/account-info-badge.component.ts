import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { printFormatDayAndMonthString } from 'corvane/core/utils/date-format.utils';
import { DocumentStatuses, isWithAuthor } from 'corvane/document/core/document-statuses';
import { HintTextComponent } from 'corvane/form-controls/components/product-picker/hint-text.component';
import { HintMarkComponent } from 'corvane/mobile/custom-alert/hint-mark.component';
import { CurrencyIconComponent } from 'corvane/mobile/currency-icon/currency-icon.component';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductListItemBaseComponent } from 'corvane/products/products-list/components/product-list-item-base.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { AccountCloseModel } from '../models/account-close.model';
import { AccountDetailsViewModel } from '../view-models/account-details.view-model';

/** The balance of an account and its overdrafts. */
@Component({
  selector: 'account-info-badge',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    CurrencyIconComponent,
    FormatAccountNumberPipe,
    HintMarkComponent,
    HintTextComponent,
    LoaderComponent,
    MoneyComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './account-info-badge.component.html',
  styleUrl: './account-info-badge.component.scss',
})
export class AccountInfoBadgeComponent extends ProductListItemBaseComponent {
  /** The page's own view model of the account, if it has one. It contains the minimum balance. */
  @Input() details?: AccountDetailsViewModel;
  @Input() overdrafts: CreditModel[] = [];
  /** False when the app has no pages about overdrafts. */
  @Input() canOpenOverdrafts = true;
  /** The company's claims to close accounts. */
  @Input() set closures(claims: AccountCloseModel[]) {
    this.closeModel.closureDocuments = claims.map(({ AccId, Status }) => ({ AccId, Status: { Status: String(Status.Status) } }));
  }
  /** Emits when the user wants to see the account's operations. */
  @Output() readonly toHistory = new EventEmitter<void>();
  @Output() readonly onDirectToOverdraft = new EventEmitter<string>();

  /** How far the closing of the account is, if the company has asked for it. */
  protected get closing(): string | undefined {
    const claims = (this.model && this.checkIfRequestExists(this.model.Id)) ?? [];
    if (!claims.length) return undefined;
    const isAtBank = claims.some(({ Status }) => !isWithAuthor(Status.Status as DocumentStatuses));
    return isAtBank ? 'Счёт закрывается: банк рассматривает заявление' : 'Заявление о закрытии счёта ждёт подписи';
  }

  protected getNextPayment({ NextPayDate, NextPaymentFormattedDate }: CreditModel): string {
    return NextPaymentFormattedDate || printFormatDayAndMonthString(NextPayDate);
  }
}
