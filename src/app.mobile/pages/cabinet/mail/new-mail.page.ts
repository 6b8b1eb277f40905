/*
 * Lets the user write a letter and leads on once it is done. `getConfig` and `createForm` turn the
 * address into the settings and the form, `finish` opens the letter's page, and `followUp` does
 * what remains afterwards. When the chosen type wants a statement, the template hands the same
 * `Model` to the statement form, which then works on it as its root letter.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { LetterFormConfig, MailToBankFormManagerService } from 'corvane/mail/form/mail-to-bank-form-manager.service';
import { MailToBankFormViewModel } from 'corvane/mail/form/mail-to-bank-form.view-model';
import { letterNotices } from 'corvane/mail/letter-notices';
import { MessageModes, MessagesTypes } from 'corvane/mail/mail.enums';
import { MailService } from 'corvane/mail/mail.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { EntitledPersonModel } from 'corvane/user/entitled-persons/entitled-person.model';
import { EntitledPersonsService } from 'corvane/user/entitled-persons/entitled-persons.service';
import { DocumentFormFrameComponent } from 'src/app.mobile/custom.module/document/form/document-form-frame.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { deleteLetter } from 'src/app.mobile/custom.module/mail/delete-letter';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { DocDeliveryFormViewModel, docDelivery } from '../invoices/doc-delivery-form.view-model';
import { pageAddresses } from '../page-addresses';
import { SendMessageFormComponent } from './send-message-form.component';
import { StatementMessageFormComponent } from './statement-message-form.component';

/** Writes a letter to the bank: a new one, an answer, a stored draft, or a letter that another page has prepared. */
@Component({
  selector: 'app-new-mail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    DocumentFormFrameComponent,
    IconButtonComponent,
    KwNavigateBarModule,
    SendMessageFormComponent,
    StatementMessageFormComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Письмо">
        @if (isDraft) {
          <button type="button" icon-button="bin" [attr.aria-label]="'Удалить' | translate" (click)="deleteMail()"></button>
        }
      </kw-navbar>
      @if (Model?.showStatementTemplate) {
        <app-statement-message-form [modelRoot]="Model!" />
      } @else {
        <document-form-frame skeleton="newMail" [page]="this">
          @if (Model) {
            <app-send-message-form [model]="Model" />
          }
        </document-form-frame>
      }
    </kw-content>
  `,
})
export class NewMailPage extends DocumentFormPage<MailToBankFormViewModel, LetterFormConfig> {
  /**
   * Replaces the notices of the base class with those shared by letters and statements.
   */
  protected override readonly notices = letterNotices;

  /**
   * The form manager goes straight to the base class, so this class keeps no reference of its own.
   */
  constructor(
    formManager: MailToBankFormManagerService,
    private readonly _mail: MailService,
    private readonly _persons: EntitledPersonsService,
  ) {
    super(formManager);
  }

  /** True for a stored draft that hasn't been sent. */
  get isDraft(): boolean {
    return Boolean(this.Model?.isEditMode);
  }

  /**
   * Reads the snapshot, so it sees the address as it is at the moment of the call. An answer to
   * letter 7 in the inbox has the id and the mode in its path: `docId` is "7", `mode` is `answer`
   * and `editMode` is false. Under "new-mail" the path has neither, so `docId` is undefined and
   * the mode can come only from the query.
   */
  protected override getConfig(): LetterFormConfig {
    const { params, queryParams: query } = this._route.snapshot;
    const mode: MessageModes | undefined = params['mode'] ?? query['mode'];
    return {
      mode,
      docId: params['id'],
      editMode: mode === MessageModes.update,
      contractNumber: query['contractNumber'],
      contractDate: query['contractDate'],
      application: query['doc_id'] && { docType: query['doc_type'], docId: query['doc_id'] },
      messageTemplate: { title: query['title'], message: query['message'] },
    };
  }

  deleteMail(): void {
    // Held in a constant, so that the callback ends the draft of the letter for which deletion was
    // started, even if `Model` has changed by then.
    const letter = this.Model;
    deleteLetter(letter?.Id, this._modals, this._mail, () => {
      // The draft ends before the page is left for the list of letters.
      if (letter) this._drafts.end(letter);
      this._ending.goOn(this._page, [pageAddresses.letters]);
    });
  }

  /**
   * The optional "mailType" of the query is passed to the form at its creation.
   */
  protected createForm(): MailToBankFormViewModel {
    return new MailToBankFormViewModel(this._route.snapshot.queryParams['mailType']);
  }

  /** The page of the letter replaces the form. */
  protected override finish(model: MailToBankFormViewModel, outcome: DocumentOutcome): void {
    // Needs the letter's `Id`, which becomes the last segment of the address. As the box is
    // `outbox`, the letter's page then requests it with false as the second argument.
    this.tellAndGoOn(this._describe(model, outcome), ['/cabinet/mail', MessagesTypes.outbox, model.Id]);
  }

  /**
   * Saves the name of a new contact person for the next letter. Known ones aren't saved again, as their records contain more than the name.
   */
  protected override followUp(letter: MailToBankFormViewModel, _outcome: DocumentOutcome, work: CompanyWork): void {
    // A letter with this caption also ends the drafts of the delivery form. The check stands
    // before the early return below, as it must run whether or not there is a new person.
    if (letter.getFormValue('Caption') === docDelivery) this._drafts.endWhere((form) => form instanceof DocDeliveryFormViewModel);
    const { newPerson: fio } = letter;
    if (!fio) return;
    // Nothing waits for this request. If it fails, the user is told through `work`, and the letter
    // isn't affected.
    this._persons
      .saveEntitledPerson(new EntitledPersonModel({ fio }))
      .subscribe({ error: () => work.tell(ErrorModel.create('Не удалось сохранить ответственного.')) });
  }
}
