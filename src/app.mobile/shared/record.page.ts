import { Directive } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map, Observable, of, Subscription, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Reading } from 'corvane/core/http-requests/reading';
import { isAnyAtWork } from 'corvane/document/core/document-statuses';

/**
 * A page about one thing of the company, which its address names: an account, a credit, a claim. It follows the thing for as
 * long as the user is there. The template stands in `<kw-load-state [of]="reading">`.
 */
@Directive()
export abstract class RecordPage<TRecord> {
  readonly reading: Reading<TRecord | undefined> = new Reading(() => this._read(), {
    watch: (record) => !!record && this.isUnderWay(record),
  });
  /** The last that was read. */
  record?: TRecord;

  protected readonly _page = new OpenPage();
  /** Ends when the user leaves the page. */
  protected _visit = new Subscription();
  /** What belongs to the record that was read last. */
  private _details = new Subscription();

  constructor(protected readonly _route: ActivatedRoute) {}

  /** The company has no such thing, or none any more. */
  get isGone(): boolean {
    return this.reading.isEmpty;
  }

  protected get id(): string {
    return String(this._route.snapshot.params['id']);
  }

  ionViewWillEnter(): void {
    this._visit = new Subscription();
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this._visit.unsubscribe();
    this._details.unsubscribe();
    this.reading.end();
  }

  protected abstract find(id: string): Observable<TRecord | undefined>;

  /** What the page makes of the record; it may return what else the page can't be shown without. */
  protected show(_record: TRecord): Observable<unknown> | void {}

  /** The bank still works on it, as the document's status says: it is read again every few seconds. */
  protected isUnderWay(record: TRecord): boolean {
    return isAnyAtWork(record);
  }

  /** What only completes the page: it fills its own place when it comes, and without it the rest stands. */
  protected _add<T>(source: Observable<T>, show: (found: T) => void): void {
    this._details.add(source.subscribe({ next: show, error: () => undefined }));
  }

  private _read(): Observable<TRecord | undefined> {
    return this.find(this.id).pipe(
      switchMap((record) => {
        this._details.unsubscribe();
        this._details = new Subscription();
        this.record = record;
        return (record && this.show(record))?.pipe(map(() => record)) ?? of(record);
      }),
    );
  }
}
