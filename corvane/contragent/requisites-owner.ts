import { Observable, Subject } from 'rxjs';

import { cleanCompanyName, hasName, isSameCompanyName } from 'corvane/core/utils/company-name.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';

/** A changed name with at most so many different letters is a corrected typing error, not another payee. */
const longestSlip = 3;

/**
 * Remembers to which payee the requisites in a form belong: if they stayed under another name, the money would go to the former
 * payee. Each form with a payee has one owner and reports changes to it:
 *
 *     this._owner.take(agent.Name);                                   // a known payee was chosen, with their requisites
 *     if (this._owner.isOther(name)) this._emptyRequisites();         // the user has typed or cleared the name
 *     this._owner.note(name);                                         // a notice, a file ... was entered under this name
 *     this._owner.onOther.subscribe(() => this._emptyAttachments());  // everything else of the former payee is cleared, too
 */
export class RequisitesOwner {
  private _name?: string;
  /** The name of a payee that isn't known, but for whom the user has typed more than the name. */
  private _written?: string;
  private readonly _others = new Subject<void>();

  /** Emits when the user changes to another payee: files, notices, codes and contracts of the former one have to be cleared. */
  readonly onOther: Observable<void> = this._others.asObservable();

  /** The payee of an opened document, or another name for the same payee. Doesn't emit `onOther`. */
  set(name?: string | null): void {
    this._name = name || undefined;
    this._written = undefined;
  }

  /** A name alone may only be a search. Once more data is entered under it, it belongs to a payee. An INN in its place stays a search. */
  note(name?: string | null): void {
    if (!this._name) this._written = name && hasName(name) ? name : undefined;
  }

  /** The user has chosen a known payee, whose requisites replace the former ones. */
  take(name?: string | null): void {
    const former = this._name ?? this._written;
    const isOther = !!former && !(name && isSameCompanyName(name, former));
    this.set(name);
    if (isOther) this._others.next();
  }

  /** The user has typed a name. True when the requisites in the form belong to another payee. Those typed before any name are nobody's yet. */
  isOther(name?: string | null): boolean {
    const isNew = !!this._written && !isCorrection(name ?? '', this._written);
    if (name && !isNew && (!this._name || isSameCompanyName(name, this._name))) return false;
    this.take();
    return true;
  }
}

/** Whether the new name is still the former payee's: partly typed, completed or with a corrected typing error. */
function isCorrection(name: string, former: string): boolean {
  // A single letter is the beginning of another name.
  if (name.length === 1) return false;
  if (former.startsWith(name) || name.startsWith(former)) return true;
  const [one, other] = [name, former].map((text) => [...normalizeQuery(cleanCompanyName(text))]);
  const shorter = Math.min(one.length, other.length);
  const countSame = (isSame: (index: number) => boolean, most: number) => {
    let count = 0;
    while (count < most && isSame(count)) count++;
    return count;
  };
  const start = countSame((index) => one[index] === other[index], shorter);
  const kept = start + countSame((index) => one.at(-1 - index) === other.at(-1 - index), shorter - start);
  const replaced = shorter - kept;
  return replaced <= Math.min(longestSlip, kept);
}
