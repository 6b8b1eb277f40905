/*
 * Checks how DocumentEndingService ends a form: by opening a payment's details, by a claim's
 * result modal, or by a short notice for a user who has left. The service runs against hand-made
 * fakes that write navigation and notices into one shared `events` list, so the tests check order
 * as well as content. The modal fake keeps its model in `result`, while the subjects `pressed` and
 * `sent` let a test decide when a button is pressed or a signature gets its outcome.
 */
import { of, Subject, throwError } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { goElsewhere } from 'corvane/core/application/back/open-page.testing';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { DocumentEndingService } from './document-ending.service';

const { cash_order, doc_currbuy } = DocumentTypes;

describe('the end of a form', () => {
  // What the fakes record and what a test can steer; beforeEach renews all of it, so nothing leaks
  // from one test to the next.
  let events: string[];
  let result: SuccessSendModel;
  let pressed: Subject<unknown>;
  let closed: Subject<void>;
  let claim: DocumentBaseModel | undefined;
  let sent: Subject<DocumentOutcome>;
  let ending: DocumentEndingService;

  beforeEach(() => {
    // Stays undefined unless the modal is opened, which is how a test can prove that no result was
    // shown.
    result = undefined as never;
    [events, pressed, closed, sent] = [[], new Subject(), new Subject(), new Subject()];
    claim = Object.assign(new DocumentBaseModel(DocumentModules.rozuvoz, cash_order), {
      DocNumber: '17',
      // Two links of the claim's own: the pages fake below keeps the first and drops the one
      // ending in "moon".
      getSuccessButtons: () =>
        ['/cabinet/cash-order', '/cabinet/moon'].map(
          (route) => new DocumentSuccessSendButtonViewModel({ action: route, title: route, route }),
        ),
    });
    Object.assign(claim.Status, { Status: DocumentStatuses.send, SignStatus: DocumentSignStatuses.signed });
    // The fakes stand in the order of the constructor's parameters. `as never` fits any type, so
    // the compiler won't notice if two of them are swapped.
    ending = new DocumentEndingService(
      { getDocumentByIds: () => (claim ? of([claim]) : throwError(() => 'lost')) } as never,
      {
        // Closing and pressing are separate streams, as in `_ask`, which takes the first value of
        // either.
        showResultModal: (model: SuccessSendModel) => {
          result = model;
          return { InnerComponent: { instance: { submit: pressed } }, onClose: closed };
        },
      } as never,
      { signAndSend: () => sent } as never,
      {
        filter: async <T>(links: T[], addressOf: (link: T) => string) => links.filter((link) => !addressOf(link).endsWith('moon')),
      } as never,
      {
        navigateForward: (route: string[], { replaceUrl }: { replaceUrl: boolean }) => events.push(`${route.join('/')} ${replaceUrl}`),
      } as never,
      { clearNowUrl: () => events.push('the form is forgotten') } as never,
      { instant: (text: string) => text } as never,
      { follow: () => ({ isHere: () => true, tell: (text: string) => events.push(text) }) } as never,
    );
  });

  // Reading the claim and filtering its links go through promises, so the result appears only
  // after a timer turn. 'read' is recorded only if `show` yields a value.
  const show = async (type: DocumentTypes, outcome: DocumentOutcome) => {
    ending.show(new DocumentIdentity(DocumentModules.rozuvoz, type, 5), outcome).subscribe(() => events.push('read'));
    await new Promise((resolve) => setTimeout(resolve));
  };

  it('of a payment opens its details instead of the form, with a short notice', async () => {
    // The notifications are static and outlive the test, hence the unsubscribing right after the
    // call.
    const notices = NotificationsService.onNotify.subscribe(({ type, text }) => events.push(`${type}: ${text}`));
    await show(doc_currbuy, 'not_sent');
    notices.unsubscribe();
    expect(events).toEqual([
      'toast: Документ подписан, но не отправлен в банк.',
      'the form is forgotten',
      '/cabinet/documents/document-info/rozuvoz/doc_currbuy/5 true',
    ]);
  });

  // The status is `send`, not a refusal, so the usual texts apply. The outcome 'sent' also means
  // that no button for sending is offered.
  it('of a claim shows its name, its status and the next step, with links only to existing pages', async () => {
    await show(cash_order, 'sent');
    expect([result.title, result.text]).toEqual(['Заявка отправлена в банк', 'Отслеживайте статус в заявках']);
    expect(result.details?.map(({ Body }) => Body)).toEqual(['Заказ наличных', '17', 'Отправлена']);
    expect(result.buttons?.map(({ Title }) => Title)).toEqual(['/cabinet/cash-order', 'Посмотреть заявку']);
    // Any value that isn't a button model counts as closing the result, so `show` yields and
    // 'read' is recorded.
    pressed.next(result);
    expect(events).toEqual(['read']);
  });

  // The claim's own title and subtitle are set only to prove that a refusal ignores them. The
  // angle brackets in the reason must come out escaped, and the claim's links are dropped.
  it('of a claim that the bank declines at once shows the reason instead of the claim’s own texts', async () => {
    Object.assign(claim!, { getSuccessTitle: () => '- 1 000 000 ₽', getSuccessSubTitle: () => 'подписана и отправлена в банк' });
    Object.assign(claim!.Status, { Status: DocumentStatuses.decline, DeclineInfo: 'На счёте <списания> недостаточно средств' });
    await show(cash_order, 'sent');
    expect([result.title, result.text]).toEqual(['Банк отклонил заявку', 'На счёте &lt;списания&gt; недостаточно средств']);
    expect(result.buttons?.map(({ Title }) => Title)).toEqual(['Посмотреть заявку']);
  });

  it('of a claim is a short notice if the user leaves the page while it is being sent', async () => {
    const onEnd = () => events.push('heard');
    // Unsubscribing at once imitates a page being destroyed; the work must go on regardless.
    // `signAndShow` notes its page when called, so the user may go elsewhere only afterwards.
    ending
      .signAndShow(new DocumentIdentity(DocumentModules.rozuvoz, cash_order, 5), true, onEnd)
      .subscribe()
      .unsubscribe();
    const comeBack = goElsewhere();
    sent.next('sent');
    sent.complete();
    await new Promise((resolve) => setTimeout(resolve));
    comeBack();
    // `onEnd` hears the outcome before the notice is told, and no modal has been opened.
    expect([events, result]).toEqual([['heard', 'Заявка отправлена в банк.'], undefined]);
  });

  // Of three calls only the middle one may navigate: the first comes while the user is elsewhere,
  // the last after the company has ended. One navigation leaves two events, the forgotten form and
  // the new route.
  it('leads the user on only if they are still on the page', () => {
    const page = new OpenPage();
    const comeBack = goElsewhere();
    ending.goOn(page, ['/cabinet/main']);
    comeBack();
    ending.goOn(page, ['/cabinet/documents']);
    endCompany();
    ending.goOn(page, ['/cabinet/main']);
    expect(events.at(-1)).toBe('/cabinet/documents true');
    expect(events).toHaveLength(2);
  });

  // The fake reads `claim` when called, so clearing it here makes the request fail. The name then
  // comes from the document kind, and the empty number and status are filtered out.
  it('of a claim is shown even if the bank no longer answers', async () => {
    claim = undefined;
    await show(cash_order, 'sent');
    expect([result.title, result.details?.map(({ Body }) => Body)]).toEqual(['Заявка отправлена в банк', ['Заказ наличных']]);
    // The last button leads to the details. Following it completes `show` without a value, so
    // there is no 'read'.
    pressed.next(result.buttons?.at(-1));
    expect(events).toEqual(['the form is forgotten', '/cabinet/documents/claim/rozuvoz/cash_order/5 true']);
  });
});
