import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, filter, switchMap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { guid } from 'corvane/core/utils/guid';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { describeSending, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { toReadableNds } from 'corvane/payment-order/form/purpose/nds-text';
import { SbpB2bPaymensQrCodeFormManagerService } from 'corvane/sbp-b2b/qr-code/sbp-b2b-paymens-qr-code-form-manager.service';
import { SbpPaymentQrCodeViewModel } from 'corvane/sbp-b2b/qr-code/sbp-payment-qr-code.view-model';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { KeptFormPage } from 'src/app.mobile/shared/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { sbpAddresses } from '../sbp-addresses';
import { SbpLogoComponent } from '../sbp-logo.component';

/** Makes a QR code with its link, by which the company is paid: once, or again and again. */
@Component({
  selector: 'sbp-payment-qr-code',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    PageComponent,
    SbpLogoComponent,
    SelectProductFormControlComponent,
    SwitchToggleFormControlMobileComponent,
    TextAreaFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './sbp-payment-qr-code.component.html',
  styleUrl: './sbp-payment-qr-code.component.scss',
})
export class SbpPaymentQrCodeComponent extends KeptFormPage<SbpPaymentQrCodeViewModel> implements OnInit {
  formTitle = '';

  protected readonly toReadableNds = toReadableNds;
  protected readonly form = new Reading(() => this._formManager.initialize(new SbpPaymentQrCodeViewModel(), this._isSingle), {
    isFixed: true,
    show: (model) => this.open(() => model),
  });

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _formManager: SbpB2bPaymensQrCodeFormManagerService,
    private readonly _sbp: SbpB2bService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _modals: IModalService,
    private readonly _notices: CompanyNoticesService,
  ) {
    super();
  }

  get canCreate(): boolean {
    return Boolean(this.Model?.Valid && this.Model.timeIntervalIsValid);
  }

  private get _isSingle(): boolean {
    return this._route.snapshot.queryParams['single'] === 'true';
  }

  ngOnInit(): void {
    this.formTitle = this._isSingle ? 'Одноразовый QR-код и ссылка' : 'Многоразовый QR-код и ссылка';
    if (!this.resume()) this.form.readAnew();
  }

  applyAction(): void {
    const { Model: model } = this;
    if (!model || model.isUnderWay || !model.Form.valid || !model.timeIntervalIsValid) return;
    const work = this._notices.follow();
    this.work(
      model,
      this._sbp.createSbpPaymentQrCode({ ...model.toModel().toDto(), clientUuid: model.ClientUuid }).pipe(
        // One that the bank has made only after a switch waits there among the requests.
        filter(() => work.isHere()),
        switchMap(({ ErrorModel, IsSuccess, Result }) => {
          if (!IsSuccess || !Result) {
            this._modals.showError(ErrorModel);
            return EMPTY;
          }
          const request = { DocModule: DocumentModules.rozuvoz, DocType: DocumentTypes.payment_link_request, Id: Result };
          return this._documents.signAndSend(request, true);
        }),
      ),
    ).subscribe((outcome) => this._end(model, outcome, work));
  }

  cancel(): void {
    void this._router.navigateByUrl(sbpAddresses.accounts);
  }

  /** What is signed can't be changed here any more: among the requests it can still be sent. */
  private _end(model: SbpPaymentQrCodeViewModel, outcome: DocumentOutcome, work: CompanyWork): void {
    if (outcome === 'cancelled') {
      model.ClientUuid = guid();
      return;
    }
    work.tell(outcome === 'sent' ? 'QR-код создан. Он и ссылка — в заявках' : describeSending(outcome, true));
    const isSeen = this._drafts.isSeen(model);
    this._drafts.end(model);
    if (!isSeen) return;
    const isUnsent = outcome === 'not_sent' || outcome === 'unknown';
    if (isUnsent) void this._router.navigate([sbpAddresses.applications], { queryParams: { list: 'qr' }, replaceUrl: true });
    else void this._router.navigateByUrl(sbpAddresses.accounts, { replaceUrl: true });
  }
}
