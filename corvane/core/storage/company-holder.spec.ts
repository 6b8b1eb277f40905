/*
 * Checks that a kept value, a subject and a model container all lose a company's data at a switch
 * and at a log-out, with one listener staying subscribed through both rounds.
 */
import { TestBed } from '@angular/core/testing';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { companySubject, keepForCompany } from './company-holder';
import { DataService } from './data.service';
import { ModelsContainerService } from './models-container.service';

describe('what belongs to a company', () => {
  beforeEach(() => vi.spyOn(console, 'log').mockImplementation(() => undefined));

  it('is gone after a switch and a log-out, and takes no late answers', () => {
    const data = TestBed.inject(DataService);
    const holder = keepForCompany(() => ({ accounts: [] as string[] }));
    const counter = companySubject(0);
    const models = new ModelsContainerService();
    const seen: unknown[] = [];
    models.getModel('account').subscribe((model) => seen.push(model));

    for (const [company, leave] of [
      ['A', () => data.changePersonalKey('B')],
      ['B', () => TestBed.inject(GlobalEventService).unauthorizationEvent()],
    ] as const) {
      data.changePersonalKey(company);
      const asked = holder.value;
      asked.accounts.push(company);
      models.setModel('account', company);
      counter.next(5);
      // Choosing the active company again ends nothing, because `changePersonalKey` calls
      // `endCompany` only for a different key, so all three values must stay.
      data.changePersonalKey(company);
      expect([holder.value.accounts, models.getModelSync('account'), counter.value]).toEqual([[company], company, 5]);

      leave();
      // `asked` still points to the former company's object, so the late entry goes there, while
      // `holder.value` makes a new, empty one.
      asked.accounts.push('late');
      expect([holder.value.accounts, models.getModelSync('account'), counter.value]).toEqual([[], undefined, 0]);
    }
    models.setModel('account', 'C');
    expect(seen).toEqual(['A', 'B', 'C']);
    models.ngOnDestroy();
  });
});
