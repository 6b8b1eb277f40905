import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { formatPeriodInfo, TemplatePlanViewModel } from 'corvane/template/plan/template-plan.view-model';
import { TemplateDescriptionModel } from 'corvane/template/template-description.model';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { TemplateMenuComponent } from 'src/app.mobile/custom.module/template/template-menu.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** A template's name, which can be changed here, its schedule, and what can be done with it. */
@Component({
  selector: 'template-edit-full',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, IconButtonComponent, TemplateMenuComponent, TranslatePipe],
  templateUrl: './template-edit-full-mobile.component.html',
  styleUrl: './template-edit-full-mobile.component.scss',
})
export class TemplateEditFullMobileComponent {
  @Output() readonly deleteTemplateNavigate = new EventEmitter<void>();

  EditNameMode = false;
  isSaving = false;

  protected readonly plan = new TemplatePlanViewModel();
  private _template!: TemplateModel;

  constructor(
    private readonly _templates: TemplateService,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  protected get TemplatePlanInfo(): string {
    return formatPeriodInfo(this.Template.Plan, (text, values) => this._translate.instant(text, values) as string);
  }

  get Template(): TemplateModel {
    return this._template;
  }
  @Input({ required: true })
  set Template(template: TemplateModel) {
    this._template = template;
    this.plan.fromDto(template.Plan);
  }

  rename(text: string): void {
    const Name = text.trim();
    const { Id, TemplateDescription } = this.Template;
    if (!Name || Name === TemplateDescription.Name) {
      this.EditNameMode = false;
      return;
    }
    this.isSaving = true;
    const description = Object.assign(new TemplateDescriptionModel(), TemplateDescription, { Id, Name });
    this._templates.changeDescription(description).subscribe({
      next: () => {
        this.Template.TemplateDescription = description;
        this.isSaving = this.EditNameMode = false;
      },
      error: (failure) => {
        this.isSaving = false;
        this._modals.showError(failure);
      },
    });
  }
}
