/*
 * Shows the recipient form in a modal window and saves it. The opener calls `initialize`, which
 * stores the manager and the person and starts the reading; once that has a value, the template
 * draws the fields. Saving goes through the manager, and its result leaves through `submit`, while
 * the second button only signals `cancel`. The opener listens to both and closes the window.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { EmployeeInfoFormMobileComponent } from 'corvane/employee/components/info-form/employee-info-form-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { RecipientFormManagerService } from './recipient-form-manager.service';
import { RecipientFormViewModel } from './recipient-form.view-model';

/** The form of a person who handles the company's cash. `submit` emits the saved entry. */
@Component({
  selector: 'recipient-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    EmployeeInfoFormMobileComponent,
    KwUiButtonComponent,
    LoadStateComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    <h2>{{ (isNew ? 'Новый человек' : 'Личные данные') | translate }}</h2>
    <kw-load-state failedText="Не удалось открыть форму" [of]="reading" />
    @if (model; as form) {
      @let fields = form.ControlsMap;
      <div>
        @if (form.known.length) {
          <select-control [model]="fields.Known" [form]="form.Form" />
        }
        <employee-info-form [model]="form.employeeInfoModel" />
        @if (form.isContributor) {
          <text-control [model]="fields.Address" [form]="form.Form" />
          <text-control [model]="fields.Phone" [form]="form.Form" />
        }
        <kw-ui-button fullSize [loading]="isSaving" (onClick)="save(form)">{{ 'Сохранить' | translate }}</kw-ui-button>
        <kw-ui-button fullSize type="link" (onClick)="cancel.next(undefined)">{{ 'Отмена' | translate }}</kw-ui-button>
      </div>
    }
  `,
  styles: `
    :host,
    div {
      display: grid;
      gap: var(--space-4);
    }

    h2 {
      margin-right: var(--touch-target);
      font: var(--font-title);
    }
  `,
})
export class RecipientFormMobileComponent extends ModalBaseComponent implements OnDestroy {
  /**
   * The callback uses the private fields only when it runs, so it can be declared here before
   * `initialize` has set them.
   */
  readonly reading = new Reading(() => this._manager.initialize(this._person, this._isContributor), { isFixed: true });
  isSaving = false;

  /**
   * Set by `initialize` and not by the constructor, hence the `!`. Neither reading nor saving
   * works before that call.
   */
  private _manager!: RecipientFormManagerService;
  private _person?: RecipientModel;
  private _isContributor = false;

  constructor(private readonly _modals: IModalService) {
    super();
  }

  get model(): RecipientFormViewModel | undefined {
    return this.reading.value;
  }

  /**
   * Goes by the person passed in and not by the view model, so the title is right even while the
   * form is loading.
   */
  get isNew(): boolean {
    return !this._person;
  }

  override initialize(manager: RecipientFormManagerService, person?: RecipientModel, isContributor = false): void {
    // The three fields must be set before `read()`, whose callback passes them on to the manager.
    this._manager = manager;
    this._person = person;
    this._isContributor = isContributor;
    this.reading.read();
  }

  ngOnDestroy(): void {
    // The window may be closed before the reading has brought a view model, hence the `?.`.
    this.model?.unsubscribeFromChanges();
  }

  protected save(form: RecipientFormViewModel): void {
    // Comes before the validity check, so that pressing the button on an invalid form still marks
    // its fields as touched.
    form.markAsTouched();
    // A second press during a request is dropped. Otherwise a new person, who has no id yet, could
    // be sent twice.
    if (this.isSaving || !form.Form.valid) return;
    this.isSaving = true;
    // `finalize` runs after success and failure alike, so the button doesn't stay in its loading
    // state. A failed save shows the error and emits nothing through `submit`, so the window stays
    // open with the entered data for another try.
    this._manager
      .save(form)
      .pipe(finalize(() => (this.isSaving = false)))
      .subscribe({ next: (person) => this.submit.next(person), error: (error) => this._modals.showError(error) });
  }
}
