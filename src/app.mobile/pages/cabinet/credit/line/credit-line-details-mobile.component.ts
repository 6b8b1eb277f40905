import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { CreditRequisitesService } from 'src/app.mobile/custom.module/credit/credit-requisites.service';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { PictureButtonsComponent } from 'src/app.mobile/shared/picture-buttons/picture-buttons.component';
import { CreditLineAreaPage } from '../product/credit-area.page';
import { LoanFrameComponent } from '../product/loan-frame.component';
import { UnreadEntryComponent } from '../product/unread-entry.component';

const trancheSwitch = 'REQUEST/CREDIT_TRANCHE';

/** A credit line: the free amount, the debt and the next payment. */
@Component({
  selector: 'credit-line-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    DateFormatPipe,
    IconButtonComponent,
    KwNavigateBarModule,
    LoanFrameComponent,
    MoneyComponent,
    NotificationAlertComponent,
    PictureButtonsComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
    UnreadEntryComponent,
  ],
  templateUrl: './credit-line-details-mobile.component.html',
  styleUrl: './credit-line-details-mobile.component.scss',
})
export class CreditLineDetailsMobileComponent extends CreditLineAreaPage {
  CreditLine?: CreditLineDetailsCorporateViewModel;
  /** Whether the bank accepts claims for tranches. */
  readonly takesTranches = new Reading(() => this._features.isAvailableService(trancheSwitch));

  protected readonly buttons = [
    new ButtonViewModel('about', 'О кредите', 0),
    new ButtonViewModel('requisites', 'Реквизиты', 1),
    new ButtonViewModel('share', 'Поделиться', 2),
    new ButtonViewModel('copy', 'Копировать', 3),
  ];
  protected readonly tranche = [DocumentTypes.credit_tranche];
  protected readonly icons = { about: 'info', requisites: 'documents', share: 'share', copy: 'copy' };

  constructor(
    private readonly _creditService: CreditService,
    private readonly _requisites: CreditRequisitesService,
    private readonly _features: FeatureToggleService,
  ) {
    super();
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    this.takesTranches.resume();
  }

  override ionViewWillLeave(): void {
    this.takesTranches.end();
    super.ionViewWillLeave();
  }

  protected choose(line: CreditLineDetailsCorporateViewModel, action: string): void {
    if (action === 'share') this._requisites.share(line);
    else if (action === 'copy') this._requisites.copy(line);
    else this.open(action);
  }

  protected override show(found: CreditLineModel): void {
    const line = new CreditLineDetailsCorporateViewModel(found);
    line.NextPayment = this.CreditLine?.NextPayment;
    line.NextCreditPayment = this.CreditLine?.NextCreditPayment;
    this.CreditLine = line;
    this._add(this._creditService.getCreditPaymentScheduleCorporate(line.ContractId), (operations) => line.setPayments(operations));
  }
}
