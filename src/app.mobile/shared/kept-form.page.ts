import { ChangeDetectorRef, Directive, ElementRef, inject, OnDestroy, OnInit } from '@angular/core';
import { catchError, EMPTY, finalize, map, Observable, of, Subscription, switchMap } from 'rxjs';

import { DraftPage, Drafts, KeptForm } from 'corvane/core/application/back/drafts';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import type { DocumentIdentity } from 'corvane/document/core/document-identity';
import { describeLeftUnsigned, describeSending, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import type { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/**
 * A page whose form outlives it: `Drafts` keeps the view model while its user looks elsewhere. So whatever belongs to the form stands
 * there, and what the page does for it in `follow`. A document's form has a richer base, `DocumentFormPage`.
 *
 * `ngOnInit` makes the form, or reads what it has to know and then makes it, with `open`. It runs again when the user comes back to a
 * page that has stayed alive. The template puts the form into `<app-page [form]="Model">`.
 */
@Directive()
export abstract class KeptFormPage<TForm extends KeptForm> implements DraftPage, OnInit, OnDestroy {
  /** The form, once it can be filled in. */
  Model?: TForm;

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly _drafts = inject(Drafts);
  private readonly _news = inject(CompanyNoticesService);
  private readonly _windows = inject(IModalService);
  private _following?: Subscription;
  private readonly _view = inject(ChangeDetectorRef);

  constructor() {
    this._drafts.addPage(this);
  }

  /** The user is on this page. */
  protected get isHere(): boolean {
    return this._drafts.isHere(this);
  }

  abstract ngOnInit(): void;

  ngOnDestroy(): void {
    this._following?.unsubscribe();
    this._drafts.removePage(this);
  }

  comeBack(): void {
    if (this.Model && !this._drafts.has(this.Model)) this.clear();
    this.ngOnInit();
  }

  /** Shows the form that waits for its user here, or a new one. */
  protected open(make: () => TForm): void {
    if (!this.resume()) this.show(make());
  }

  /** Shows the form that waits for its user here, if any. */
  protected resume(): boolean {
    const waiting = this._drafts.find(this) as TForm | undefined;
    if (waiting !== this.Model) this.clear();
    if (waiting && !this.Model) this.show(waiting);
    return !!waiting;
  }

  /** The page shows this form from now on. */
  protected show(form: TForm): void {
    this._following?.unsubscribe();
    this.Model = form;
    this._drafts.show(form, this);
    this._following = this.follow(form);
  }

  /** What the page does for the form as long as it shows it. */
  protected follow(_form: TForm): Subscription | undefined {
    return undefined;
  }

  /** The form gives way to another one, whatever has been typed. */
  protected beginAnew(): void {
    if (this.Model) this._drafts.end(this.Model);
    this.clear();
    this.ngOnInit();
  }

  /** The kit doesn't draw pages that are hidden: the fields of the former form have yet to go. */
  protected clear(): void {
    this._following?.unsubscribe();
    if (!this.Model) return;
    this.Model = undefined;
    this._view.detectChanges();
  }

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
