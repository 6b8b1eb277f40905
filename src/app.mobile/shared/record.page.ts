import { Directive, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map, Observable, of, Subscription, switchMap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { Reading } from 'corvane/core/http-requests/reading';
import { isAnyAtWork } from 'corvane/document/core/document-statuses';

/**
 * The base of a page about one thing of the company that the address names: an account, a credit, a claim. The data are kept up to date
 * while the user is on the page. The template stands in `<kw-load-state [of]="reading">`.
 */
@Directive()
export abstract class RecordPage<TRecord> {
  readonly reading: Reading<TRecord | undefined> = new Reading(() => this._read(), {
    watch: (record) => !!record && this.isUnderWay(record),
  });
  /** The record that was read last. */
  record?: TRecord;

  protected readonly _page = new OpenPage();
  protected readonly _route = inject(ActivatedRoute);
  /** Subscriptions that end when the user leaves the page. */
  protected _visit = new Subscription();
  /** Requests for details of the current record; they end when it is read again. */
  private _details = new Subscription();

  /** The company has no such record, or no longer has it. */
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

  /** Prepares the record for the page. It may return a stream with further data that the page can't do without. */
  protected show(_record: TRecord): Observable<unknown> | void {}

  /** While the bank is still working on the record, it is read again every few seconds. */
  protected isUnderWay(record: TRecord): boolean {
    return isAnyAtWork(record);
  }

  /** Reads data that the page can do without: they are added when they come, and a failure is ignored. */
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
