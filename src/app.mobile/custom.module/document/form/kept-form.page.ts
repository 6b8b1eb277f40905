import { Directive, inject } from '@angular/core';
import { catchError, EMPTY, finalize, map, Observable, of, switchMap } from 'rxjs';

import type { KeptForm } from 'corvane/core/application/back/drafts';
import { FormKeeper } from 'corvane/core/application/back/form-keeper';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { describeLeftUnsigned, describeSending, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ProductService } from 'corvane/products/core/product.service';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/**
 * The base of a page with a form that isn't lost when the user leaves the page (see `FormKeeper`). Pages with a document's form use
 * `DocumentFormPage` instead. The template passes the form on: `<app-page [form]="Model">`.
 */
@Directive()
export abstract class KeptFormPage<TForm extends KeptForm> extends FormKeeper<TForm> {
  protected readonly _ending = inject(DocumentEndingService);
  protected readonly _modals = inject(IModalService);
  protected readonly _news = inject(CompanyNoticesService);
  /** For each form at work: the company and the session in which the work began. */
  private readonly _works = new WeakMap<TForm, CompanyWork>();
  private readonly _balances = inject(ProductService);

  /** From now on the form follows the bank: its accounts get and spend money while it is open or waits for its user. */
  protected override show(form: TForm): void {
    const shown: unknown = form;
    if (shown instanceof FormBaseViewModel) {
      if (!this._drafts.has(form))
        shown.follow(
          () => this._balances.getList(),
          ({ AllProducts }) => shown.renewProducts(AllProducts),
        );
      shown.listen();
    }
    super.show(form);
  }

  /** Locks the form while the work runs. The work goes on when the user leaves the page. */
  protected work<T>(form: TForm, work: Observable<T>): Observable<T> {
    form.isUnderWay = true;
    this._works.set(form, this._news.follow());
    return asWholeDialogue(work).pipe(finalize(() => (form.isUnderWay = false)));
  }

  /**
   * The end of a claim on which `work` was running: the form is dropped, and `show` tells its user the result. A user who has left the form
   * gets a short notice, which names the company if they have switched to another, and stays where they are.
   */
  protected end<T>(form: TForm, outcome: DocumentOutcome, show: () => Observable<T>): Observable<T> {
    if (outcome === 'cancelled') return EMPTY;
    if (this._drafts.end(form)) return show();
    (this._works.get(form) ?? this._news.follow()).tell(outcome === 'saved' ? describeLeftUnsigned(true) : describeSending(outcome, true));
    return EMPTY;
  }

  /**
   * Saves a record that isn't a document. The form is then dropped and `leave` opens the next page. A user who has left the page gets a
   * short notice and stays where they are.
   */
  protected saveRecord<T>(form: TForm, saving: Observable<T>, notice: string, leave: (saved: T) => void): void {
    const work = this._news.follow();
    this.work(form, saving).subscribe({
      next: (saved) => {
        const page = this._drafts.end(form);
        work.tell(notice);
        if (page) leave(saved);
      },
      error: (failure) => work.fail(failure),
    });
  }

  /**
   * Creates the form's claim, has it signed, sends it and shows the result. Yields the outcome once the user has read it. A user who has
   * left the page gets a short notice and stays there; if they left before the signature, they find the claim in the history.
   */
  protected carryOut(form: TForm, claim: Observable<DocumentIdentity>): Observable<DocumentOutcome> {
    const work = this._news.follow();
    const isSeen = () => this._drafts.isSeen(form);
    return this.work(
      form,
      claim.pipe(
        switchMap((identity) => {
          const signed = isSeen() ? this._ending.signAndSend(identity) : of<DocumentOutcome>('saved');
          return signed.pipe(map((outcome) => ({ identity, outcome })));
        }),
        switchMap(({ identity, outcome }) => {
          if (outcome === 'cancelled') return of(outcome);
          return this.end(form, outcome, () => this._ending.show(identity, outcome).pipe(map(() => outcome)));
        }),
        catchError((failure: unknown) => {
          if (isSeen()) throw failure;
          work.fail(failure);
          return EMPTY;
        }),
      ),
    );
  }
}
