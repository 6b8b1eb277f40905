/*
 * Runs as a modal with a form for the template's name. `initialize` has to supply the document
 * first; `create` then checks the form, sends a single request and passes the new template to
 * `submit`. After a failure the error is shown, and the form keeps its values for another attempt.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subscription } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DocumentReference } from 'corvane/document/i-template-route.resolver';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { TemplateCreateFormComponent } from 'corvane/template/template-create-form.component';
import { TemplateCreateFormViewModel } from 'corvane/template/template-create-form.view-model';
import { TemplateService } from 'corvane/template/template.service';

/** Saves a payment as a template under the name that the user enters. Emits `submit` with the template. */
@Component({
  selector: 'create-template-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TemplateCreateFormComponent, TranslatePipe],
  template: `
    <h2>{{ 'Новый шаблон' | translate }}</h2>
    <kw-template-create-form [model]="form" />
    <app-custom-button [loading]="isSaving" (click)="create()">{{ 'Создать шаблон' | translate }}</app-custom-button>
    <app-custom-button type="link" (click)="cancel.next(undefined)">{{ 'Отмена' | translate }}</app-custom-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class CreateTemplateModalComponent extends ModalBaseComponent implements OnDestroy {
  readonly form = new TemplateCreateFormViewModel();
  isSaving = false;

  /**
   * Set by `initialize`, not by the constructor. The `!` only satisfies the compiler, so calling
   * `create` earlier would send undefined.
   */
  private _document!: DocumentReference;
  private _request?: Subscription;

  constructor(
    private readonly _templates: TemplateService,
    private readonly _modals: IModalService,
  ) {
    super();
  }

  ngOnDestroy(): void {
    // Closing the modal during a request drops the answer, so neither `submit` nor an error
    // message comes from a destroyed modal. The server may still have created the template.
    this._request?.unsubscribe();
    this.form.unsubscribeFromChanges();
  }

  override initialize(document: DocumentReference): void {
    this._document = document;
  }

  create(): void {
    this.form.markAsTouched();
    // The fields are marked before this check, so a press on an unfinished form shows its errors.
    // The `isSaving` test keeps a second press from creating the template twice.
    if (this.isSaving || this.form.IsInvalid) return;
    this.isSaving = true;
    this._request = this._templates
      .createTemplate(this._document, this.form.toModel())
      .pipe(finalize(() => (this.isSaving = false)))
      .subscribe({ next: (template) => this.submit.next(template), error: (failure) => this._modals.showError(failure) });
  }
}
