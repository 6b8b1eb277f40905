/*
 * Checks how the action service locks a document and what it does when an action ends. The stub
 * router answers with Subjects, so each test decides when an action finishes.
 */
import { Subject } from 'rxjs';

import { goElsewhere } from 'corvane/core/application/back/open-page.testing';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentActionService } from './document-action.service';

describe('the actions of a document', () => {
  const dataChangeTag = vi.fn();

  it('wait for the one that is under way, whichever page asks', () => {
    const sending = new Subject<DocumentOutcome>();
    const router = { signAndSend: vi.fn(() => sending), deleteDocument: vi.fn(), signDocument: vi.fn(() => new Subject()) };
    const actions = new DocumentActionService(
      router as Partial<ITemplateRouteResolver> as ITemplateRouteResolver,
      { dataChangeTag } as never,
    );
    const heard: boolean[] = [];
    actions.ActionCallback.subscribe((isDone) => heard.push(isDone));

    actions.toAction({ Id: 7 }, 'sign_and_send');
    actions.toAction({ Id: 7 }, 'delete');
    actions.toAction({ Id: 8 }, 'sign_on_client');
    // The deletion of 7 never reaches the router, as its sending still runs, while 8 is signed:
    // the lock holds for one Id.
    expect([actions.isRunning({ Id: 7 }), router.deleteDocument.mock.calls.length, router.signDocument.mock.calls.length]).toEqual([
      true,
      0,
      1,
    ]);

    // One value ends the action although the Subject stays open. Only one result is heard, since
    // the signing of 8 has not answered.
    sending.next('sent');
    expect([actions.isRunning({ Id: 7 }), heard]).toEqual([false, [true]]);
    expect(dataChangeTag).toHaveBeenCalledOnce();
  });

  it('leave the page of a deleted document, unless the user has gone already', () => {
    const deletions = [new Subject<void>(), new Subject<void>()];
    // The Id picks the deletion: 0 is answered while the page is open, 1 after the user has left.
    const router = { deleteDocument: (id: number) => deletions[id] } as unknown as ITemplateRouteResolver;
    const actions = new DocumentActionService(router, { dataChangeTag } as never);
    const left: number[] = [];
    for (const Id of [0, 1]) actions.toAction({ Id }, 'delete', () => left.push(Id));
    deletions[0].next();
    const comeBack = goElsewhere();
    deletions[1].next();
    // Undoes goElsewhere before the check, so a failed expectation can't leave later tests on the
    // other page.
    comeBack();
    expect(left).toEqual([0]);
  });
});
