import { Directive, inject } from '@angular/core';
import { catchError, EMPTY, finalize, map, Observable, of, switchMap } from 'rxjs';

import type { KeptForm } from 'corvane/core/application/back/drafts';
import { FormKeeper } from 'corvane/core/application/back/form-keeper';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { describeLeftUnsigned, describeSending, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import type { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/**
 * A page whose form outlives it, as `FormKeeper` says, and is saved, signed or sent there. A document's form has a richer base,
 * `DocumentFormPage`. The template puts the form into `<app-page [form]="Model">`.
 */
@Directive()
export abstract class KeptFormPage<TForm extends KeptForm> extends FormKeeper<TForm> {
  private readonly _news = inject(CompanyNoticesService);
  private readonly _windows = inject(IModalService);

  /** The form does its work, which nobody changes meanwhile; it goes on wherever its user is by then. */
  protected work<T>(form: TForm, work: Observable<T>): Observable<T> {
    form.isUnderWay = true;
    return asWholeDialogue(work).pipe(finalize(() => (form.isUnderWay = false)));
  }

  /**
   * Saves what is no document. The form ends with that, and its user goes on to where `leave` leads. Whoever is elsewhere by then
   * hears of it by a short notice, and stays there.
   */
  protected saveRecord<T>(form: TForm, saving: Observable<T>, notice: string, leave: (saved: T) => void): void {
    const work = this._news.follow();
    this.work(form, saving).subscribe({
      next: (saved) => {
        const isSeen = this._drafts.isSeen(form);
        this._drafts.end(form);
        work.tell(notice);
        if (isSeen) leave(saved);
      },
      error: (failure) => this._tellFailure(failure, work),
    });
  }

  /**
   * Has the form's claim made, signed and sent, and shows the result: yields how it ended once the user has read that. Whoever is
   * elsewhere hears of it by a short notice, and stays there; who has left before the signature finds the claim in the history.
   */
  protected carryOut(
    form: TForm,
    ending: DocumentEndingService,
    claim: Observable<DocumentIdentity>,
    show: (claim: DocumentIdentity, outcome: DocumentOutcome) => Observable<unknown> = (...end) => ending.show(...end),
  ): Observable<DocumentOutcome> {
    const work = this._news.follow();
    const isSeen = () => this._drafts.isSeen(form);
    return this.work(
      form,
      claim.pipe(
        switchMap((identity) => {
          const signed = isSeen() ? ending.signAndSend(identity) : of<DocumentOutcome>('saved');
          return signed.pipe(map((outcome) => ({ identity, outcome })));
        }),
        switchMap(({ identity, outcome }) => {
          if (outcome === 'cancelled') return of(outcome);
          const isHere = isSeen();
          this._drafts.end(form);
          if (isHere) return show(identity, outcome).pipe(map(() => outcome));
          work.tell(outcome === 'saved' ? describeLeftUnsigned(true) : describeSending(outcome, true));
          return EMPTY;
        }),
        catchError((failure: unknown) => {
          if (isSeen()) throw failure;
          this._tellFailure(failure, work);
          return EMPTY;
        }),
      ),
    );
  }

  /** Nobody must miss it, wherever they are. */
  private _tellFailure(failure: unknown, work: CompanyWork): void {
    if (work.isHere()) this._windows.showError(failure);
    else work.tell(ErrorModel.safeCast(failure));
  }
}
