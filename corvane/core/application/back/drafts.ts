import { Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';

/** What a form tells of itself: every `FormBaseViewModel` does. */
export interface KeptForm {
  /** The user has typed or chosen something. */
  readonly isFilled: boolean;
  /** It is being saved, signed or sent. */
  isUnderWay: boolean;
  /** Its user is elsewhere: nothing may open for it over another page. */
  isAway?: boolean;
  /** The form is over. */
  unsubscribeFromChanges(): void;
}

/** A page that shows forms. Some stay alive behind others, and may show another form when their user comes back. */
export interface DraftPage {
  readonly element: HTMLElement;
  /** The form on it. */
  readonly Model?: KeptForm;
  /** The user has come back, perhaps to begin with something else: `initialize` finds out which form is theirs now. */
  comeBack(): void;
}

interface Draft {
  form: KeptForm;
  address: string;
  /** Pages of the same class show each other's forms. */
  kind: unknown;
  page?: DraftPage;
}

interface Visit {
  address: string;
  isAway: boolean;
}

/**
 * Keeps each form from its first field to its end: with all that its view model holds, its files and switches included. A form is
 * either on the screen or here. It waits here as soon as the router's address is no longer its page's, and comes back at the
 * same address. What ends it: its user gives it up, its document has gone its way, another company, the log-out. A form that
 * nobody has touched ends when its user leaves it: the next one begins with what the bank holds.
 */
@Injectable({ providedIn: 'root' })
export class Drafts {
  /** The newest last: several may have been begun at one address, as by QR codes. */
  private _drafts: Draft[] = [];
  private readonly _visits = new Map<DraftPage, Visit>();

  constructor(
    private readonly _router: Router,
    events: GlobalEventService,
  ) {
    _router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => this._follow());
    companyEnd$.subscribe(() => this._endWhere(() => true));
    // What a form has left at the bank goes with it as long as its user is signed in.
    events.onLeave().subscribe(() => this._endWhere(({ form }) => !form.isUnderWay));
  }

  /** Something would be lost with the company. What is on its way to the bank isn't. */
  get isAnyFilled(): boolean {
    return this._drafts.some(isUnfinished);
  }

  /** The form on the screen, if its user has something to lose. */
  get isShownFilled(): boolean {
    return this._drafts.some((draft) => this._isShown(draft) && isUnfinished(draft));
  }

  /** Somebody has left a form at the page of this address, without its query, and will want to go on with it. */
  isLeftAt(path: string): boolean {
    return this._drafts.some(({ address, form }) => getPath(address) === path && (form.isFilled || form.isUnderWay));
  }

  /** For a page as it is made. */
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

  /** The page is on the screen. */
  isHere(page: DraftPage): boolean {
    return this._visits.get(page)?.address === this._address;
  }

  /** The user is still at this form. */
  has(form: KeptForm): boolean {
    return this._drafts.some((draft) => draft.form === form);
  }

  /** What waits for the user of this page. */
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

  /** The form has done its work, or has no use any more. */
  end(form: KeptForm): void {
    this.endWhere((other) => other === form);
  }

  /** What the forms start from is no more. */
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
      // The kit knows a page by its path alone: who begins with another payee comes to the same one.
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
