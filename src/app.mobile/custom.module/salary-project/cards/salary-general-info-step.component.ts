/*
 * Draws the personal data of one employee from two view models, each with a form of its own. Name,
 * sex, birth, citizenship, contacts and tax numbers belong to the step's model; the identity
 * papers belong to the document model nested in it. Which fields appear depends on flags of these
 * models, read at each check of the view, so a group comes and goes as the answers change. The
 * component itself decides nothing and emits nothing.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { GeneralInfoStepViewModel } from 'corvane/salary-project/card-register/general-info-step.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';

/** An employee who gets a salary card, and their identity documents. */
@Component({
  selector: 'salary-general-info-step',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    RadioButtonFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    @let documents = model.documentInfoViewModel;
    @let papers = documents.ControlsMap;
    <kw-form-group isFirst>
      <text-control useScrollToControl [model]="fields.Surname" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Name" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.PatronymicName" [form]="model.Form" />
      <radio-button-control useScrollToControl [model]="fields.Sex" [form]="model.Form" />
      <date-picker-control useScrollToControl [model]="fields.BirthDate" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.BirthPlace" [form]="model.Form" />
      <select-control useScrollToControl [model]="fields.Citizenship" [form]="model.Form" />
    </kw-form-group>
    <kw-form-group>
      <h2>{{ 'Документ, удостоверяющий личность' | translate }}</h2>
      <select-control useScrollToControl [model]="papers.IdentType" [form]="documents.Form" />
      <text-control useScrollToControl [model]="papers.IdentDocSer" [form]="documents.Form" />
      <text-control useScrollToControl [model]="papers.IdentDocNum" [form]="documents.Form" />
      <date-picker-control useScrollToControl [model]="papers.IdentDocDateStart" [form]="documents.Form" />
      <text-control useScrollToControl [model]="papers.IdentDocOrgan" [form]="documents.Form" />
      @if (documents.NeedOrganCode) {
        <text-control useScrollToControl [model]="papers.IdentDocOrganCode" [form]="documents.Form" />
      }
    </kw-form-group>
    @if (documents.NeedNonRuDocument) {
      <kw-form-group>
        <h2>{{ 'Документ, подтверждающий право пребывания' | translate }}</h2>
        <select-control useScrollToControl [model]="papers.NonRuTypeDocument" [form]="documents.Form" />
        <text-control useScrollToControl [model]="papers.NonRuDocSer" [form]="documents.Form" />
        <text-control useScrollToControl [model]="papers.NonRuDocNum" [form]="documents.Form" />
        <date-picker-control useScrollToControl [model]="papers.NonRuDocDateStart" [form]="documents.Form" />
        <date-picker-control useScrollToControl [model]="papers.NonRuDocDateEnd" [form]="documents.Form" />
        <text-control useScrollToControl [model]="papers.NonRuDocOrgan" [form]="documents.Form" />
      </kw-form-group>
    }
    <kw-form-group>
      <h2>{{ 'Связь и налоги' | translate }}</h2>
      <text-control useScrollToControl [model]="fields.PhoneMobile" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Email" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Snils" [form]="model.Form" />
      <text-control useScrollToControl [model]="fields.Inn" [form]="model.Form" />
      @if (model.isForeigner) {
        <text-control useScrollToControl [model]="fields.TIN" [form]="model.Form" />
      }
    </kw-form-group>
  `,
})
export class SalaryGeneralInfoStepComponent {
  /**
   * A control must be passed together with the form it belongs to: entries of `fields` go with
   * `model.Form`, entries of `papers` with `documents.Form`. Validity has to be asked of both
   * forms for the same reason. The conditions are independent of each other: NeedOrganCode adds
   * the code of the issuing authority, NeedNonRuDocument adds the whole group about the right to
   * stay, and isForeigner adds the TIN. With all three false, the user sees three groups: the
   * person, five fields for the identity document, and the contacts with the tax numbers, without
   * the TIN.
   */
  @Input({ required: true }) model!: GeneralInfoStepViewModel;
}
