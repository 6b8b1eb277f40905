/*
 * Shows a template's head and saves changes of its name and its two switches as soon as they are
 * made. Setting Template fills the plan and the switches; renaming or switching then goes through
 * _change, which sends a full description and puts it into the template only on success. A failed
 * switch is therefore turned back from the template, and the user sees the error. While a save
 * runs, isSaving is true.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { finalize, merge, Observable, tap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { formatPeriodInfo, TemplatePlanViewModel } from 'corvane/template/plan/template-plan.view-model';
import { TemplateCreateFormViewModel } from 'corvane/template/template-create-form.view-model';
import { TemplateDescriptionModel } from 'corvane/template/template-description.model';
import { TemplateModel } from 'corvane/template/template.model';
import { TemplateService } from 'corvane/template/template.service';
import { TemplateMenuComponent } from 'src/app.mobile/custom.module/template/template-menu.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** A template's name, visibility, schedule and actions. Name and visibility can be changed here. */
@Component({
  selector: 'template-edit-full',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, IconButtonComponent, SwitchToggleFormControlMobileComponent, TemplateMenuComponent, TranslatePipe],
  templateUrl: './template-edit-full-mobile.component.html',
  styleUrl: './template-edit-full-mobile.component.scss',
})
export class TemplateEditFullMobileComponent {
  /** True on the page that changes the template. */
  @Input() isChanging = false;
  @Output() readonly deleteTemplateNavigate = new EventEmitter<void>();

  EditNameMode = false;
  isSaving = false;

  protected readonly plan = new TemplatePlanViewModel();
  /** The switches for favourites and shared access. Like the name, they are saved at once. */
  protected readonly place = new TemplateCreateFormViewModel();
  private _template!: TemplateModel;

  constructor(
    private readonly _templates: TemplateService,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
  ) {
    // Both switches lead to one save, which always sends the two values together.
    merge(this.place.valueChanges('Favourites'), this.place.valueChanges('SharedAccess')).subscribe(() => this._move());
  }

  protected get TemplatePlanInfo(): string {
    return formatPeriodInfo(this.Template.Plan, (text, values) => this._translate.instant(text, values) as string);
  }

  get Template(): TemplateModel {
    return this._template;
  }
  /**
   * Runs on each new template object, so the plan and the switches never show the values of the
   * one before.
   */
  @Input({ required: true })
  set Template(template: TemplateModel) {
    this._template = template;
    this.plan.fromDto(template.Plan);
    this._showPlace();
  }

  /**
   * Leaves the editing mode at once for an empty or unchanged name. After a failed save the mode
   * stays on, so the text can be corrected or sent again.
   */
  rename(text: string): void {
    // Spaces around the name don't count: "  Rent " is compared and saved as "Rent".
    const Name = text.trim();
    if (!Name || Name === this.Template.Info) {
      this.EditNameMode = false;
      return;
    }
    this._change({ Name }).subscribe({
      next: () => (this.EditNameMode = false),
      error: (failure) => this._modals.showError(failure),
    });
  }

  /** Saves whether the template is a favourite and whether the company's other users see it. */
  private _move(): void {
    // The switches are locked before the request, and finalize unlocks them after success and
    // failure alike.
    this.place.setFormReadonly(true, false);
    const { Favourites, SharedAccess } = this.place.toModel();
    this._change({ Favourites, SharedAccess })
      .pipe(finalize(() => this.place.setFormReadonly(false, false)))
      .subscribe({
        error: (failure) => {
          // The switches already show the new values, while the template still has the old ones;
          // copying them back undoes the switch.
          this._showPlace();
          this._modals.showError(failure);
        },
      });
  }

  /**
   * Copies the template's values into the switches. It serves both a new template and a failed
   * save, and must not itself start a save through the subscription in the constructor.
   */
  private _showPlace(): void {
    const { Favourites, SharedAccess } = this.Template.TemplateDescription;
    this.place.setFormValue('Favourites', Favourites, false);
    this.place.setFormValue('SharedAccess', SharedAccess, false);
  }

  private _change(part: Partial<TemplateDescriptionModel>): Observable<TemplateDescriptionModel> {
    const { Id, TemplateDescription } = this.Template;
    // Works on a copy, so a failed request leaves the template as it was. Later sources win: with
    // the name "Rent" and Favourites true, the part { Name: "Rent May" } gives "Rent May" and
    // keeps Favourites true.
    const description = Object.assign(new TemplateDescriptionModel(), TemplateDescription, { Id, ...part });
    this.isSaving = true;
    // Nothing is sent until the caller subscribes, yet isSaving is already true, so each caller
    // must subscribe to the result.
    return this._templates.changeDescription(description).pipe(
      tap(() => (this.Template.TemplateDescription = description)),
      finalize(() => (this.isSaving = false)),
    );
  }
}
