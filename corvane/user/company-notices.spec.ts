/*
 * Follows one piece of work through a company switch and a logout, and checks which notices appear
 * and in what wording.
 */
import { of } from 'rxjs';

import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { endCompany, endSession } from 'corvane/core/storage/company-holder';
import { CompanyNoticesService } from './company-notices.service';

describe('the news of a company', () => {
  it('names the company when the user works for another one by then', () => {
    const companies = [
      { Id: '2001', Name: 'ООО «Орлов <и> партнёры»' },
      { Id: '2002', Name: 'ИП Орлов' },
    ];
    // The personal key must equal the Id of a listed company, as the name is looked up by it.
    const notices = new CompanyNoticesService({ getPersonalKey: () => '2001' } as never, { getCompanies: () => of(companies) } as never);
    const texts: string[] = [];
    const listening = NotificationsService.onNotify.subscribe(({ text }) => texts.push(text));

    const work = notices.follow();
    work.tell('Документ подписан.');
    // From here on the notice gets the name in front, with <и> escaped.
    endCompany();
    work.tell('Документ отправлен.');
    // The next user hears nothing of it.
    endSession();
    work.tell('Документ исполнен.');
    listening.unsubscribe();
    expect(texts).toEqual(['Документ подписан.', 'ООО «Орлов &lt;и&gt; партнёры»: Документ отправлен.']);
  });
});
