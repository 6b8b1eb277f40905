/*
 * Checks how `RecordPage` turns the outcomes of a reading into the flags that a template uses, and
 * until when late details are accepted. A small subclass replaces the request by streams that each
 * test sets, and notes what was shown. The tests drive the page through its Ionic hooks, as
 * entering starts the reading and leaving ends it.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { NEVER, Observable, of, Subject, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { RecordPage } from './record.page';

class Page extends RecordPage<string> {
  /**
   * Looked up at each call of `find`, so a test can change it between two readings.
   */
  answer: Observable<string | undefined> = of('the claim');
  rest: Observable<unknown> = of([]);
  readonly extra = new Subject<string>();
  shown: string[] = [];

  protected find(): Observable<string | undefined> {
    return this.answer;
  }

  protected override show(record: string): Observable<unknown> {
    this.shown.push(record);
    this._add(this.extra, (found) => this.shown.push(found));
    return this.rest;
  }
}

describe('RecordPage', () => {
  let page: Page;
  // In this order: waiting, gone, text of the failure.
  const state = () => [page.reading.isWaiting, page.isGone, page.reading.failure];

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: ActivatedRoute, useValue: { snapshot: { params: { id: '1' } } } }] });
    // The page's fields call `inject()`, which throws outside an injection context.
    page = TestBed.runInInjectionContext(() => new Page());
  });
  afterEach(() => page.ionViewWillLeave());

  it('waits for the data that it needs, and fails with them', () => {
    page.rest = NEVER;
    page.ionViewWillEnter();
    expect(state()).toEqual([true, false, '']);
    page.rest = throwError(() => ErrorModel.create('Нет связи'));
    page.reading.read();
    expect(state()).toEqual([false, false, 'Нет связи']);
  });

  it('keeps the shown record when it can not be read again, but tells when it no longer exists', () => {
    page.ionViewWillEnter();
    page.ionViewWillLeave();
    page.answer = throwError(() => ErrorModel.create('Нет связи'));
    page.ionViewWillEnter();
    expect([page.record, ...state()]).toEqual(['the claim', false, false, '']);
    page.answer = of(undefined);
    page.reading.refresh();
    expect(state()).toEqual([false, true, '']);
  });

  it('adds data that come later, unless the user has left', () => {
    page.ionViewWillEnter();
    page.extra.next('its signature');
    page.ionViewWillLeave();
    // Leaving has ended the subscription, so this adds no third entry.
    page.extra.next('too late');
    expect(page.shown).toEqual(['the claim', 'its signature']);
  });
});
