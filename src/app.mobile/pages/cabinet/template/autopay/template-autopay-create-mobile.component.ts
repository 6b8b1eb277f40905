import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { TemplatePlanFormViewModel } from 'corvane/template/plan/template-plan-form.view-model';
import { TemplatePlanMobileComponent } from 'corvane/template/plan/template-plan-mobile.component';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { injectHiddenEnd } from 'src/app.mobile/pages/cabinet/page-stack';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

const autopayList = '/cabinet/template/autopay/list';

/** The schedule by which a template pays itself. */
@Component({
  selector: 'template-autopay-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KwFormGroupMobileComponent, PageComponent, TemplatePlanMobileComponent, TranslatePipe],
  template: `
    <app-page [title]="Title" [isForm]="true" failedText="Не удалось открыть шаблон" [of]="reading">
      <kw-form-group isFirst>
        <h2>{{ template?.Info }}</h2>
        <template-plan [TemplatePlanForm]="model" />
      </kw-form-group>
      <div class="actions">
        <app-custom-button [disabled]="model.Form.invalid" [loading]="isSaving" (click)="submitPlan()">
          {{ (IsEdit ? 'Сохранить' : 'Применить') | translate }}
        </app-custom-button>
        <app-custom-button type="link" (click)="toBack()">{{ 'Отмена' | translate }}</app-custom-button>
      </div>
    </app-page>
  `,
  styles: `
    h2 {
      font: var(--font-subtitle);
    }

    .actions {
      display: grid;
      gap: var(--space-3);
      margin-top: var(--space-6);
    }
  `,
})
export class TemplateAutopayCreateMobileComponent implements OnDestroy {
  readonly model = new TemplatePlanFormViewModel();
  isSaving = false;

  /** The form goes on with the schedule that it began with. */
  protected readonly reading = new Reading(
    () => this._templates.getById(this._route.snapshot.params['id']).pipe(map((template) => this._check(template))),
    { isFixed: true, show: (template) => this.initialize(template) },
  );
  private readonly _running = new Subscription();
  private readonly _endIfHidden = injectHiddenEnd();

  constructor(
    private readonly _templates: TemplateService,
    private readonly _route: ActivatedRoute,
    private readonly _modals: IModalService,
    private readonly _ending: DocumentEndingService,
  ) {}

  get template(): TemplateModel | undefined {
    return this.reading.value;
  }

  get IsEdit(): boolean {
    return !!this.template?.IsPlanned;
  }

  get Title(): string {
    return this.IsEdit ? 'Изменить автоплатеж' : 'Создать автоплатеж';
  }

  ionViewWillEnter(): void {
    if (!this.template) this.reading.read();
  }

  ngOnDestroy(): void {
    this._running.unsubscribe();
    this.model.unsubscribeFromChanges();
  }

  initialize({ IsPlanned, Plan }: TemplateModel): void {
    if (IsPlanned) this.model.fromModel(Plan);
    this.model.setFormValue('Planned', true);
  }

  /** The schedule holds only after the bank's code: who leaves the page gives it up. */
  submitPlan(): void {
    if (this.isSaving || this.model.Form.invalid) return;
    this.isSaving = true;
    this._running.add(
      this._templates
        .createAndConfirmRegularTemplate(this.model.toModel().toDto(this.template!.Id))
        .pipe(finalize(() => (this.isSaving = false)))
        .subscribe({
          next: () => {
            this._modals.showSuccess('Операция прошла успешно');
            if (!this._endIfHidden()) this._leaveFor(autopayList);
          },
          error: (failure) => this._modals.showError(failure),
        }),
    );
  }

  toBack(): void {
    this._leaveFor(this.IsEdit ? autopayList : pageAddresses.templates);
  }

  private _check(template?: TemplateModel): TemplateModel {
    if (!template) throw ErrorModel.create('Шаблон не найден');
    // Without its schedule the form would offer another one, and replace it unseen.
    if (template.IsPlanned && !template.Plan.TriggerType) throw ErrorModel.create('Не удалось получить график автоплатежа');
    return template;
  }

  private _leaveFor(address: string): void {
    this._ending.goOn([address]);
  }
}
