import { Observable, Subject } from 'rxjs';

import { cleanCompanyName, isSameCompanyName } from 'corvane/core/utils/company-name.utils';
import { normalizeQuery } from 'corvane/core/utils/string.utils';

/** So many letters may differ before a changed name counts as another payee's and not as a corrected slip. */
const longestSlip = 3;

/**
 * Requisites belong to the name that they came with: under another name the money would go to the former payee. A form with a payee
 * has one owner, and tells it what happens to the name:
 *
 *     this._owner.take(agent.Name);                                   // the requisites of somebody known stand in the form now
 *     if (this._owner.isOther(name)) this._emptyRequisites();         // the user has written or emptied the name
 *     this._owner.note(name);                                         // a notice, a paper ... has been entered under this name
 *     this._owner.onOther.subscribe(() => this._emptyAttachments());  // what belonged to the former payee goes, too
 */
export class RequisitesOwner {
  private _name?: string;
  /** Nobody known: the user has written this name, and then more of this payee. */
  private _written?: string;
  private readonly _others = new Subject<void>();

  /** The user has turned to another payee: files, notices, codes and contracts of the former one are nobody's. */
  readonly onOther: Observable<void> = this._others.asObservable();

  /** The requisites of a document, or the same payee under another name: nobody else is paid. */
  set(name?: string | null): void {
    this._name = name || undefined;
    this._written = undefined;
  }

  /** A name alone may be a search; with something entered under it, it is a payee's. */
  note(name?: string | null): void {
    if (!this._name) this._written = name || undefined;
  }

  /** The user has chosen somebody whose requisites take the place of the former ones. */
  take(name?: string | null): void {
    const former = this._name ?? this._written;
    const isOther = !!former && !(name && isSameCompanyName(name, former));
    this.set(name);
    if (isOther) this._others.next();
  }

  /** The user has written a name. True when the requisites are not theirs; those that they have written by hand are. */
  isOther(name?: string | null): boolean {
    const isNew = !!this._written && !isCorrection(name ?? '', this._written);
    if (name && !isNew && (!this._name || isSameCompanyName(name, this._name))) return false;
    this.take();
    return true;
  }
}

/** Letter by letter, or pasted over it: the name is still that of the same payee, begun, finished or with a slip put right. */
function isCorrection(name: string, former: string): boolean {
  // One letter is left of a name when another one is written in its place.
  if (name.length === 1) return false;
  if (former.startsWith(name)) return true;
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
