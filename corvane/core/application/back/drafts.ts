import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';

/** What `Drafts` has to know of a form; every `FormBaseViewModel` tells it. */
export interface KeptForm {
  /** The user has typed or chosen something. */
  readonly isFilled: boolean;
  /** It is being saved, signed or sent. */
  isUnderWay: boolean;
  /** The user is on another page: the form must not open anything over it. */
  isAway?: boolean;
  /** The form is over. */
  unsubscribeFromChanges(): void;
}

/** A page that shows forms. Some stay alive behind others, and may show another form when their user comes back. */
export interface DraftPage {
  readonly element: HTMLElement;
  /** The form on it. */
  readonly Model?: KeptForm;
  /** Called when the user comes back to the page, perhaps to begin another form. `FormKeeper.begin` finds out which form to show. */
  comeBack(): void;
}

interface Draft {
  form: KeptForm;
  address: string;
  /** The page's class: pages of the same class can show each other's forms. */
  kind: unknown;
  page?: DraftPage;
}

interface Visit {
  address: string;
  isAway: boolean;
}

/**
 * Keeps the forms that the user has begun, with all that their view models hold, files and switches included. A form waits here as soon as
 * the router's address is no longer its page's, and comes back at the same address.
 *
 * A form ends when the user gives it up, when its document is done, when the company changes and at the log-out. A form that the user
 * hasn't touched ends when they leave it, so that the next one begins with the bank's current data.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  /** The newest one is last. One address may have several forms, as when the user pays by several QR codes. */
  private _drafts: Draft[] = [];
  private readonly _visits = new Map<DraftPage, Visit>();

  constructor(
    private readonly _router: Router,
    events: GlobalEventService,
  ) {
    _router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => this._follow());
    companyEnd$.subscribe(() => this._endWhere(() => true));
    // Before the log-out, as a form may still have to remove from the bank what it has stored there.
    events.onLeave().subscribe(() => this._endWhere(({ form }) => !form.isUnderWay));
  }

  /** A change of the company would lose what the user has entered. Forms that are being sent are safe. */
  get isAnyFilled(): boolean {
    return this._drafts.some(isUnfinished);
  }

  /** The form on the screen, if its user has something to lose. */
  get isShownFilled(): boolean {
    return this._drafts.some((draft) => this._isShown(draft) && isUnfinished(draft));
  }

  /** A form waits for the user at this path (the address without its query). */
  isLeftAt(path: string): boolean {
    return this._drafts.some(({ address, form }) => getPath(address) === path && (form.isFilled || form.isUnderWay));
  }

  /** Called by a page when it is created. */
  addPage(page: DraftPage): void {
    this._visits.set(page, { address: this._address, isAway: false });
  }

  removePage(page: DraftPage): void {
    this._visits.delete(page);
    for (const draft of this._drafts) if (draft.page === page) draft.page = undefined;
  }

  /** The page, or one inside, shows forms that are kept here. */
  hasPage(element: HTMLElement): boolean {
    return [...this._visits.keys()].some((page) => element.contains(page.element));
  }

  /** The user is still at this form. */
  has(form: KeptForm): boolean {
    return this._drafts.some((draft) => draft.form === form);
  }

  /** The newest form that waits for the user of this page. */
  find(page: DraftPage): KeptForm | undefined {
    const address = this._visits.get(page)?.address;
    return this._drafts.findLast((draft) => draft.address === address && draft.kind === page.constructor)?.form;
  }

  /** The page shows the form from now on. */
  show(form: KeptForm, page: DraftPage): void {
    const address = this._visits.get(page)?.address ?? this._address;
    for (const draft of this._drafts) if (draft.page === page) draft.page = undefined;
    const known = this._drafts.find((draft) => draft.form === form);
    if (known) known.page = page;
    else this._drafts.push({ form, address, kind: page.constructor, page });
    this._noteWhoIsAway();
  }

  /** Its user sees the form right now. */
  isSeen(form: KeptForm): boolean {
    return this._drafts.some((draft) => draft.form === form && this._isShown(draft));
  }

  /** Where the form can be seen: not always the page on which it was begun. */
  getPage(form: KeptForm): DraftPage | undefined {
    return this._drafts.find((draft) => draft.form === form)?.page;
  }

  /** The form has done its work, or has no use any more. Returns the page on which its user sees it, unless they have gone elsewhere. */
  end(form: KeptForm): DraftPage | undefined {
    const page = this._drafts.find((draft) => draft.form === form && this._isShown(draft))?.page;
    this.endWhere((other) => other === form);
    return page;
  }

  /** For forms that have lost their basis, such as a deleted template. */
  endWhere(isOver: (form: KeptForm) => boolean): void {
    this._endWhere(({ form }) => isOver(form));
  }

  /** The user leaves the page for good, with all that they have typed on it. What is under way goes on. */
  giveUp(): void {
    this._endWhere((draft) => this._isShown(draft) && !draft.form.isUnderWay);
  }

  private get _address(): string {
    return this._router.url.split('#')[0];
  }

  private _isShown({ address, page }: Draft): boolean {
    return !!page && address === this._address;
  }

  private _follow(): void {
    const address = this._address;
    this._endWhere((draft) => draft.address !== address && !draft.form.isFilled && !draft.form.isUnderWay);
    for (const [page, visit] of [...this._visits]) {
      const isSame = visit.address === address;
      if (isSame && !visit.isAway) continue;
      // The kit tells pages apart by their path alone: a payment to another payee opens on the same page.
      visit.isAway = !isSame && getPath(visit.address) !== getPath(address);
      if (visit.isAway) continue;
      visit.address = address;
      page.comeBack();
    }
    this._noteWhoIsAway();
  }

  private _noteWhoIsAway(): void {
    for (const draft of this._drafts) draft.form.isAway = !this._isShown(draft);
  }

  private _endWhere(isOver: (draft: Draft) => boolean): void {
    const ended = this._drafts.filter(isOver);
    this._drafts = this._drafts.filter((draft) => !ended.includes(draft));
    for (const { form } of ended) form.unsubscribeFromChanges();
  }
}

function isUnfinished({ form }: Draft): boolean {
  return form.isFilled && !form.isUnderWay;
}

function getPath(address: string): string {
  return address.split('?')[0];
}
