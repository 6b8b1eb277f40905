/*
 * Creates or changes the schedule of one template's automatic payment. The template is read and
 * checked first, and the form is opened from the answer, filled with the existing schedule if
 * there is one. Submitting sends the schedule together with the template's change stamp and then
 * goes to the list of automatic payments. The template that was read also decides the title, the
 * button's caption and where cancelling leads.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import type { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { TemplatePlanFormViewModel } from 'corvane/template/plan/template-plan-form.view-model';
import { TemplatePlanMobileComponent } from 'corvane/template/plan/template-plan-mobile.component';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

const autopayList = '/cabinet/template/autopay/list';

/** The schedule by which the bank makes a template's payment automatically. */
@Component({
  selector: 'template-autopay-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KwFormGroupMobileComponent, MoneyComponent, PageComponent, TemplatePlanMobileComponent, TranslatePipe],
  template: `
    <app-page [title]="Title" [form]="Model" failedText="Не удалось открыть шаблон" [of]="reading">
      @if (Model; as model) {
        <kw-form-group isFirst>
          <h2>{{ template?.Info }}</h2>
          <kw-money [amount]="template?.Balance" [currency]="template?.Currency" />
          @for (line of payee; track $index) {
            <p>{{ line }}</p>
          }
          <template-plan [TemplatePlanForm]="model" />
        </kw-form-group>
        <div class="actions">
          <app-custom-button [disabled]="model.Form.invalid" [loading]="model.isUnderWay" (click)="submitPlan()">
            {{ (IsEdit ? 'Сохранить' : 'Применить') | translate }}
          </app-custom-button>
          <app-custom-button type="link" (click)="toBack()">{{ 'Отмена' | translate }}</app-custom-button>
        </div>
      }
    </app-page>
  `,
  styles: `
    kw-money {
      display: block;
      font: var(--font-body-strong);
    }

    p {
      color: var(--text-muted);
      overflow-wrap: anywhere;
    }

    .actions {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-6);
    }
  `,
})
export class TemplateAutopayCreateMobileComponent extends KeptFormPage<TemplatePlanFormViewModel> {
  /** Fixed: a later answer doesn't change the schedule in the form. */
  protected readonly reading = new Reading(
    () => this._templates.getById(this._route.snapshot.params['id']).pipe(map((template) => this._check(template))),
    { isFixed: true, show: (template) => this.open(() => this._makeForm(template)) },
  );

  constructor(
    private readonly _templates: TemplateService,
    private readonly _route: ActivatedRoute,
  ) {
    super();
  }

  get template(): TemplateModel | undefined {
    // Undefined until the reading has an answer, which is why the getters below allow for a
    // missing template.
    return this.reading.value;
  }

  /** The payee of the automatic payments. Shown, as others may have changed it since the schedule was confirmed. */
  protected get payee(): string[] {
    const { Contragent, CorrDirection } = (this.template?.DocumentDetail ?? {}) as Partial<DocumentPaymentOrderModel>;
    // Missing lines are left out: a payee with a name but no account number gives one line, and a
    // template without details gives none.
    return [Contragent?.Fullname, CorrDirection?.CorrAccNumber].filter((line) => !!line) as string[];
  }

  get IsEdit(): boolean {
    // Also false while the template is loading, so the page is titled as a new automatic payment
    // until the answer says otherwise.
    return !!this.template?.IsPlanned;
  }

  get Title(): string {
    return this.IsEdit ? 'Изменить автоплатеж' : 'Создать автоплатеж';
  }

  override begin(): void {
    // Comes before the reading, as in lookAgain below, so that the template isn't taken from a
    // list remembered earlier.
    this._templates.forgetList();
    this.reading.read();
  }

  /** The schedule becomes valid when the user has entered the bank's code. */
  submitPlan(): void {
    const { Model: form } = this;
    // Repeats the conditions of the button, and also covers a call made before the form has been
    // opened.
    if (!form || form.isUnderWay || form.Form.invalid) return;
    // The assertion holds because the form exists only after show has received a template. The
    // stamp and the id come from that reading, not from the fields of the form.
    const { ChangeStamp: changeStamp, Id } = this.template!;
    const plan = this._templates.createAndConfirmRegularTemplate({ ...form.toModel().toDto(Id), changeStamp });
    // Reads the template again, as another user may have changed its payment.
    const lookAgain = () => {
      // The order matters: the remembered list is dropped before the template is requested again.
      this._templates.forgetList();
      this.reading.refresh();
    };
    // The tap merely adds the new reading to a failure; the error itself still goes on to
    // saveRecord. The form stays open then, as leaving is left to the success callback.
    this.saveRecord(form, plan.pipe(tap({ error: lookAgain })), 'Операция прошла успешно', () => this._leaveFor(autopayList));
  }

  toBack(): void {
    // The draft is given up before leaving, as the user has cancelled their entries.
    this._drafts.giveUp();
    // Cancelling a change returns to the automatic payments. Cancelling a new one returns to the
    // templates, as this template has no automatic payment to list yet.
    this._leaveFor(this.IsEdit ? autopayList : pageAddresses.templates);
  }

  private _makeForm({ IsPlanned, Plan }: TemplateModel): TemplatePlanFormViewModel {
    const form = new TemplatePlanFormViewModel();
    // A template without a schedule skips this step and keeps the initial values of the form.
    if (IsPlanned) form.fromModel(Plan);
    // Set after fromModel, so that it holds for a new schedule and an existing one, whatever the
    // plan has put into the form.
    form.setFormValue('Planned', true);
    return form;
  }

  /**
   * Runs inside map, where a thrown error becomes a failure of the reading. The show callback
   * isn't called then, so no form opens for a template that didn't pass.
   */
  private _check(template?: TemplateModel): TemplateModel {
    if (!template) throw ErrorModel.create('Шаблон не найден');
    // Without the current schedule the form would propose a default one and replace the old one unnoticed.
    if (template.IsPlanned && !template.Plan.TriggerType) throw ErrorModel.create('Не удалось получить график автоплатежа');
    return template;
  }

  private _leaveFor(address: string): void {
    this._ending.goOn(this._page, [address]);
  }
}
