import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of, startWith, switchMap, takeUntil } from 'rxjs';

import { CreditEarlyRepaymentFormViewModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-form.view-model';
import { RepaymentTypesStr } from 'corvane/claims/credit-early-repayment/repayment-types';
import { BankService } from 'corvane/contragent/bank.service';
import { WorkingDayCalendar } from 'corvane/contragent/working-day-calendar.model';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditContainerService, FoundCredit } from 'corvane/products/credits/credit-container.service';
import { CreditFormManagerService } from 'corvane/products/credits/credit-form-manager.service';
import { canTakeCredit } from 'corvane/products/credits/data/can-take-credit';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { CashOrderFrameComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-frame.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { CreditClaimPage } from './credit-claim.page';

const defaultArea = '1';

/** Repays a credit or a tranche before its time. */
@Component({
  selector: 'credit-early-repayment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CashOrderFrameComponent,
    ContainerWithShadowComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    DatePickerFormControlComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    KwNavigateBarModule,
    NotificationAlertComponent,
    RequiredComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './credit-early-repayment.component.html',
})
export class CreditEarlyRepaymentComponent extends CreditClaimPage<CreditEarlyRepaymentFormViewModel> {
  private _found!: FoundCredit;
  private _accounts: AccountModel[] = [];
  private _companyName = '';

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
    private readonly _user: UserCorporateBaseService,
    private readonly _banks: BankService,
  ) {
    super(route, router, products, modals, formManager, ending, routing, goBack);
    this.notices.sent = 'Заявка отправлена';
  }

  getRepaymentType({ closeContract, repaymentType }: CreditEarlyRepaymentFormViewModel): string {
    return repaymentType ? RepaymentTypesStr[repaymentType] + (closeContract ? ' с закрытием договора' : '') : '';
  }

  protected load(): Observable<void> {
    return forkJoin([this._credits.init(this.id), this._products.getList(), this._user.getOrganization()]).pipe(
      map(([found, { Accounts }, { ShortName }]) => {
        if (!found) throw ErrorModel.create('Этого кредита у компании больше нет');
        this._found = found;
        this._accounts = Accounts.filter((account) => canTakeCredit(account, found.credit.Currency));
        this._companyName = ShortName;
      }),
    );
  }

  protected createForm(): CreditEarlyRepaymentFormViewModel {
    const form = new CreditEarlyRepaymentFormViewModel(this._found, this._accounts, this._companyName);
    form.OnInit.pipe(
      switchMap(() => form.valueChanges('AccountId').pipe(startWith(null))),
      switchMap(() => this._readCalendar(form.currentAccount)),
      takeUntil(form.takeUntil$),
    ).subscribe((calendar) => form.setDaysSettings(calendar));
    return form;
  }

  /** Without it the form knows weekends alone. */
  private _readCalendar(account?: AccountModel): Observable<WorkingDayCalendar> {
    const calendars = account?.OperDepCode
      ? this._banks.getOfficeNotWorkingDays(account.OperDepCode)
      : this._banks.getNonWorkingDays({ areaCode: defaultArea });
    return calendars.pipe(
      map(([calendar = new WorkingDayCalendar()]) => calendar),
      catchError(() => of(new WorkingDayCalendar())),
    );
  }
}
