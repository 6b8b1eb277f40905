/*
 * Draws the claim form for a virtual card from the view model that its parent hands in. Choosing
 * an employee in the first field decides what follows it: a warning with a link to the mail page
 * if the model reports a problem, or a read-only block of personal data once these are loaded and
 * the card is possible for that person. The block's rows come from `holder`, which turns the
 * employee's view data into titled pairs and leaves out the blank ones. The remaining fields are
 * bound straight to the model's controls.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { VirtualCorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/virtual-corporate-card-create-form.view-model';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CardNameControlComponent } from 'src/app.mobile/custom.module/cards/card-name-control.component';
import { CardConsentComponent } from './card-consent.component';
import { NewCardAccountComponent } from './new-card-account.component';

/** The claim for a virtual card. The holder's data are on the bank's record and can't be edited here. */
@Component({
  selector: 'virtual-corporate-card-create-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardConsentComponent,
    CardNameControlComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    ExpandableBlockComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    NewCardAccountComponent,
    NotificationAlertComponent,
    RadioButtonFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    <kw-form-group isFirst>
      <select-control useScrollToControl [model]="fields.OwnerFullname" [form]="model.Form" />
      @if (model.employeeInvalidText) {
        <kw-notification-alert type="attention">{{ model.employeeInvalidText | translate }}</kw-notification-alert>
        <app-custom-button type="link" (click)="toMail()">{{ 'Написать письмо' | translate }}</app-custom-button>
      }
      @if (model.isEmployeeInfoLoaded && model.IsPossibleToOpenVirtualCardForSelectedUser) {
        <app-expandable-block title="Личные данные">
          @for (row of holder; track row[0]) {
            <app-key-value [key]="row[0]" [value]="row[1]" />
          }
        </app-expandable-block>
      }
    </kw-form-group>
    <new-card-account [model]="model" />
    <kw-form-group>
      <radio-button-control useScrollToControl [model]="fields.PaymentSystem" [form]="model.Form" />
    </kw-form-group>
    <kw-form-group>
      <text-control useScrollToControl [model]="fields.SmsPhone" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.TrustedSmsPhone" [form]="model.Form" />
    </kw-form-group>
    <kw-form-group>
      <h2>{{ 'Дополнительные данные' | translate }}</h2>
      <card-name-control [model]="fields.OwnerEmbosName" [form]="model.Form" />
      <card-name-control [model]="fields.EmbossingCompanyName" [form]="model.Form" />
      <card-consent [model]="model" />
    </kw-form-group>
  `,
})
export class VirtualCorporateCardCreateFormComponent {
  /**
   * The template and `holder` both read from this model, and a change of employee reaches the
   * screen through it, with no copy kept in this class.
   */
  @Input({ required: true }) model!: VirtualCorporateCardCreateFormViewModel;

  constructor(private readonly _router: Router) {}

  /** To correct the holder's data the user writes to the bank. */
  toMail(): void {
    // The returned promise is dropped on purpose with `void`, since nothing here depends on the
    // end of the navigation.
    void this._router.navigateByUrl('/cabinet/mail/new-mail');
  }

  /** The holder's data on the bank's record. */
  protected get holder(): [string, string][] {
    // The getter runs anew at each check of the template and builds new arrays, so it must stay
    // cheap and free of side effects. The template tracks rows by title, which lets it keep their
    // elements and requires the titles to be unique.
    const person = this.model.employeeInfoFormModel?.getViewData();
    // Before the employee's form model exists there is no person, and the block simply gets no
    // rows.
    if (!person) return [];
    // Values may still be undefined here. The passport row joins two parts with a space: if both
    // are missing, the result is ' ', which the blank check below removes. If the actual address
    // equals the registered one, a short phrase stands in for the repeated address.
    const rows: [string, string | undefined][] = [
      ['Фамилия, имя и отчество', person.fullName],
      ['Пол', person.gender],
      ['Дата рождения', person.birthDate],
      ['Гражданство', person.countryCode],
      ['Место рождения', person.birthPlace],
      ['Паспорт', [person.docSer, person.docNum].join(' ')],
      ['Код подразделения', person.docDepCode],
      ['Дата выдачи', person.docIssueDate],
      ['Кем выдан', person.docIssuedBy],
      ['Адрес регистрации', person.addressReg?.toViewString()],
      ['Адрес фактического проживания', person.isRegAndFactAddressSame ? 'Совпадает с регистрацией' : person.addressFact?.toViewString()],
    ];
    // Drops undefined, empty and all-space values. `flatMap` removes one level of nesting, so a
    // kept row is wrapped twice to remain a pair, while `[]` adds nothing. The trimmed text serves
    // for the test alone; the value is shown as it came.
    return rows.flatMap(([title, value]) => (value?.trim() ? [[title, value]] : []));
  }
}
