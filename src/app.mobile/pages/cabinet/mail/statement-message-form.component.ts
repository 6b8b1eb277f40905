/*
 * Fills in and submits a statement in place of an ordinary letter. The root letter supplies the
 * type and the parent's id, and the statement has a form and a draft of its own. A submission
 * passes from `toAction` through the question about files to `confirmSubmit`, which calls the base
 * class. When the type changes, the root letter learns of it first, as its answer decides whether
 * a new statement begins or the letter's form returns.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { FileUploadFormControlComponent } from 'corvane/form-controls/components/file/file-upload-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { MailToBankFormViewModel } from 'corvane/mail/form/mail-to-bank-form.view-model';
import { letterNotices } from 'corvane/mail/letter-notices';
import { StatementFormConfig, StatementTemplateFormManagerService } from 'corvane/mail/statement/statement-template-form-manager.service';
import { StatementTemplateFormViewModel } from 'corvane/mail/statement/statement-template-form.view-model';
import { TemplateFieldTypes } from 'corvane/mail/statement/statement-template.dto';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';

/** Replaces the letter's form for types that the bank wants as a statement with its own fields. */
@Component({
  selector: 'app-statement-message-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    DocumentFormFrameComponent,
    FileUploadFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    SwitchToggleFormControlMobileComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  templateUrl: './statement-message-form.component.html',
  styles: `
    :host {
      display: contents;
    }

    h2 {
      margin-bottom: var(--space-4);
    }

    .retry {
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class StatementMessageFormComponent extends DocumentFormPage<StatementTemplateFormViewModel, StatementFormConfig> {
  /** The letter in which the user has chosen the type. */
  @Input({ required: true }) modelRoot!: MailToBankFormViewModel;

  /**
   * A template can reach only members of its class, so the enum is exposed here.
   */
  protected readonly fieldType = TemplateFieldTypes;
  protected override readonly notices = letterNotices;

  constructor(formManager: StatementTemplateFormManagerService) {
    super(formManager);
  }

  /**
   * Takes the type from the root letter, not from the statement's own form. The letter must
   * therefore know a new type before the form begins anew.
   */
  protected override getConfig(): StatementFormConfig {
    return { type: this.modelRoot.getFormValue('Type') };
  }

  /** The fields of the statement may depend on the entered values. */
  focusOutFunction(): void {
    this.Model?.updateFields();
  }

  /**
   * An invalid form skips the question about files, so the user isn't asked to confirm a
   * submission that still has errors.
   */
  override toAction(action: string): void {
    if (this.Model?.Form.invalid) this.confirmSubmit(action);
    else this.checkAttachedFileExist(action);
  }

  /** Asks first when no files are attached, as that may be intended. */
  checkAttachedFileExist(action: string): void {
    const files: File[] | undefined = this.Model?.filesControl?.CurrentValue;
    // Only an empty list leads to the question. Without a files control the value is undefined and
    // there is nothing to ask about; with one file or more the submission goes on at once.
    if (!files || files.length) return this.confirmSubmit(action);
    const question = { title: 'Отсутствуют прикрепленные вложения.', text: 'Продолжить отправку?' };
    // A refusal does nothing, and the form stays as it is.
    this._modals.ask(question).subscribe((agrees) => agrees && this.confirmSubmit(action));
  }

  /**
   * Calls the base class directly. Going through `this.toAction` would start the check for files
   * again and repeat the question.
   */
  confirmSubmit(action: string): void {
    super.toAction(action);
  }

  protected createForm(): StatementTemplateFormViewModel {
    // The parent's id is passed as text, so 12 becomes "12". `??` is applied before `String`,
    // which would otherwise turn a missing id into the word "undefined".
    return new StatementTemplateFormViewModel(this.modelRoot.getFormValue('Type'), String(this.modelRoot.ParentId ?? ''));
  }

  /**
   * Returns the subscription to the caller, so this class doesn't end it itself.
   */
  protected override follow(form: StatementTemplateFormViewModel): Subscription {
    return form.valueChanges('Type').subscribe((type) => this._changeType(type));
  }

  protected override finish(model: StatementTemplateFormViewModel, outcome: DocumentOutcome): void {
    // The statement has taken the place of the letter, so the draft of the letter in which the
    // type was chosen ends too.
    this._drafts.end(this.modelRoot);
    this.tellAndGoOn(this._describe(model, outcome), ['/cabinet/main']);
  }

  /** Another type of statement starts a new form; other types return to the letter's form. */
  private _changeType(type: string | null): void {
    // Must come first: the check below and the creation of the next form both read the root
    // letter.
    this.modelRoot.chooseType(type);
    if (this.modelRoot.showStatementTemplate) this.beginAnew();
    else if (this.Model) this._drafts.end(this.Model);
  }
}
