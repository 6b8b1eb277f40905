import { Subject } from 'rxjs';

import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentActionService } from './document-action.service';

describe('the actions of a document', () => {
  it('wait for the one that is under way, whichever page asks', () => {
    const sending = new Subject<DocumentOutcome>();
    const router = { signAndSend: vi.fn(() => sending), deleteDocument: vi.fn(), signDocument: vi.fn(() => new Subject()) };
    const actions = new DocumentActionService(router as Partial<ITemplateRouteResolver> as ITemplateRouteResolver);
    const heard: boolean[] = [];
    actions.ActionCallback.subscribe((isDone) => heard.push(isDone));

    actions.toAction({ Id: 7 }, 'sign_and_send');
    actions.toAction({ Id: 7 }, 'delete');
    actions.toAction({ Id: 8 }, 'sign_on_client');
    expect([actions.isRunning({ Id: 7 }), router.deleteDocument.mock.calls.length, router.signDocument.mock.calls.length]).toEqual([
      true,
      0,
      1,
    ]);

    sending.next('sent');
    expect([actions.isRunning({ Id: 7 }), heard]).toEqual([false, [true]]);
  });
});
