import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map, Observable } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditContainerService } from 'corvane/products/credits/credit-container.service';
import { CreditFormManagerService } from 'corvane/products/credits/credit-form-manager.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { canTakeCredit } from 'corvane/products/credits/data/can-take-credit';
import { CreditOutstandingModel } from 'corvane/products/credits/data/models/credit-outstanding.model';
import { CreditLineDetailsCorporateViewModel } from 'corvane/products/credits/details/credit-line-details-corporate.view-model';
import { CreditCreateTrancheFormViewModel, TrancheFormData } from 'corvane/products/credits/tranche/credit-create-tranche-form.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CountUnitsPipe } from 'corvane/shared/pipes/count-units.pipe';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CashOrderFrameComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-frame.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { CreditClaimPage } from './credit-claim.page';

/** Asks for money under a credit line. Who is late with the last tranche pays that first. */
@Component({
  selector: 'credit-create-tranche',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CashOrderFrameComponent,
    ContainerWithShadowComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    FileUploadFormControlComponent,
    CountUnitsPipe,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    MoneyComponent,
    NotificationAlertComponent,
    SelectProductFormControlComponent,
    TextAreaFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './credit-create-tranche.component.html',
})
export class CreditCreateTrancheComponent extends CreditClaimPage<CreditCreateTrancheFormViewModel> {
  overdue?: CreditOutstandingModel;

  private _data!: TrancheFormData;

  constructor(
    route: ActivatedRoute,
    router: Router,
    products: ProductService,
    modals: IModalService,
    formManager: CreditFormManagerService,
    ending: DocumentEndingService,
    routing: RoutingState,
    goBack: GoBackService,
    private readonly _credits: CreditContainerService,
    private readonly _creditService: CreditService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(route, router, products, modals, formManager, ending, routing, goBack);
  }

  protected load(): Observable<void> {
    return forkJoin([
      this._credits.getLine(this.id),
      this._products.getList(),
      this._user.getOrganization(),
      this._creditService.getAttachmentOptions(DocumentTypes.credit_tranche),
    ]).pipe(
      map(([found, { Accounts }, { ShortName }, settings]) => {
        if (!found) throw ErrorModel.create('Этого кредита у компании больше нет');
        const line = new CreditLineDetailsCorporateViewModel(found);
        this.overdue = line.OutstandingModel?.HasDebt ? line.OutstandingModel : undefined;
        const takesFiles = settings.some(({ name, value }) => name === 'ATTACH/ENABLED' && value === 'true');
        this._data = {
          line,
          accounts: Accounts.filter((account) => canTakeCredit(account, line.Balance.Currency)),
          companyName: ShortName,
          fileLimits: takesFiles ? readAttachmentLimits(settings) : undefined,
        };
      }),
    );
  }

  protected createForm(): CreditCreateTrancheFormViewModel {
    return new CreditCreateTrancheFormViewModel(this._data);
  }
}
