/*
 * Connects, changes or switches off SMS messages for a card. The form's IsActive flag selects the
 * view: either an entry with the phone, or a list with the two actions "change" and "disable".
 * Each way of sending first writes SmsAction to the model and only then passes control to the base
 * class, since the action tells what the claim asks for. The card's current SmsInform flag decides
 * both the starting view and whether a sent phone counts as enabling or changing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CardClaimFormManagerService } from 'corvane/products/cards/claims/card-claim-form-manager.service';
import { CorporateCardChangeFormManagerService } from 'corvane/products/cards/claims/corporate-card-change-form-manager.service';
import { CorporateCardChangeFormViewModel } from 'corvane/products/cards/claims/corporate-card-change-form.view-model';
import { CardSmsInformAction } from 'corvane/products/cards/enums/card-sms-inform-action.enum';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { CardClaimEntryComponent } from 'src/app.mobile/custom.module/cards/card-claim-entry.component';
import { CardServicePage } from 'src/app.mobile/custom.module/cards/card-service-page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The phone that gets an SMS about each operation of a card. */
@Component({
  selector: 'card-sms-service-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardClaimEntryComponent,
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    FormatPhoneNumberPipe,
    KeyValueComponent,
    LoaderComponent,
    PageComponent,
    RadioButtonFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="SMS-сервис" [onBack]="toCard" [of]="reading" [emptyText]="goneText">
      @if (model; as form) {
        @if (card?.PhoneSmsInform; as phone) {
          <app-container-with-shadow>
            <app-key-value key="SMS об операциях приходят на номер" [value]="phone | formatPhoneNumber" />
            <app-key-value key="SMS-сервис" [value]="card!.getSmsInformStatus() | translate" />
          </app-container-with-shadow>
        }
        @if (form.IsActive) {
          <card-claim-entry [valid]="form.Valid" [sending]="sending" (send)="submit()" (cancel)="cancel()">
            <text-control [model]="form.ControlsMap['SmsPhone']" [form]="form.Form" />
            @if (form.SmsWhoInformVisible) {
              <radio-button-control [model]="form.ControlsMap['SmsWhoInform']" [form]="form.Form" />
            }
          </card-claim-entry>
        } @else {
          <app-container-with-shadow [inert]="sending" [attr.aria-busy]="sending">
            <app-container-with-arrow (click)="form.toggleActive($event, true)">{{ 'Изменить' | translate }}</app-container-with-arrow>
            <app-container-with-arrow (click)="disable()">{{ 'Отключить' | translate }}</app-container-with-arrow>
            <loader typeBg="transparent" [loading]="sending" />
          </app-container-with-shadow>
        }
      }
    </app-page>
  `,
  providers: [{ provide: CardClaimFormManagerService, useExisting: CorporateCardChangeFormManagerService }],
})
export class CardSmsServicePage extends CardServicePage<CorporateCardChangeFormViewModel> {
  /** When the service isn't connected, "cancel" leads back to the card, as there are no settings to show. */
  cancel(): void {
    // With the service connected, starting again brings back a form made by createForm(), which
    // opens on the list of actions and not on the entry.
    if (this.card?.SmsInform) this._startAgain();
    else this.toCard();
  }

  override submit(): void {
    // The same button serves both cases. A card with SmsInform set sends Change, and one without
    // it, or no card at all, sends Enable. This must come before super.submit(), which sends the
    // model as it stands.
    this.model!.SmsAction = this.card?.SmsInform ? CardSmsInformAction.Change : CardSmsInformAction.Enable;
    super.submit();
  }

  /** The claim needs no valid phone, as the bank has the number on record. */
  disable(): void {
    // Overwrites any action left on the model by an earlier attempt. The call below goes to
    // _apply() and not to submit(), because submit() would set the action back to Change for a
    // connected card.
    this.model!.SmsAction = CardSmsInformAction.Disable;
    this._apply();
  }

  protected createForm(): CorporateCardChangeFormViewModel {
    // The view model is the one that the replacement page uses as well; the document type makes it
    // a claim about the phone.
    const form = new CorporateCardChangeFormViewModel(DocumentTypes.card_phone_request);
    // The entry opens at once only if there is nothing to show yet: SmsInform true passes false
    // and leads to the action list, while false or a missing card passes true. There is no click
    // behind this call, hence the undefined event.
    form.toggleActive(undefined, !this.card?.SmsInform);
    return form;
  }
}
