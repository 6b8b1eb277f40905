/*
 * Checks what becomes of a claim that was created but not signed: it can be signed again, or it is
 * deleted when its page ends. The stubs record signing, deletion and the showing of a result.
 * `create` returns a service whose first signature has already been asked for.
 */
import { EMPTY, Observable, of, Subject } from 'rxjs';

import { goElsewhere } from 'corvane/core/application/back/open-page.testing';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { PendingClaimService } from './pending-claim.service';

describe('a claim whose signature the user has cancelled', () => {
  const signAndSend = vi.fn((_claim: DocumentIdentity): Observable<string> => of('cancelled'));
  const showOrTell = vi.fn(() => EMPTY);
  const deleteDocument = vi.fn((_id: string) => of(undefined));
  const create = () => {
    // The order must match the constructor's parameters, as the cast hides a mismatch from the
    // compiler.
    const services = [{ signAndSend }, { showOrTell }, { deleteDocument }, { follow: () => undefined }];
    const pending = new PendingClaimService(...(services as unknown as ConstructorParameters<typeof PendingClaimService>));
    pending.sign(DocumentIdentity.fromDto({ docModule: 'rozuvoz', docType: 'change_number', id: '8' })).subscribe();
    return pending;
  };

  beforeEach(() => void vi.clearAllMocks());

  it('can be signed again, and is deleted with its page', () => {
    const pending = create();
    // Without an argument the service signs the claim that it kept, hence '8' twice.
    pending.sign().subscribe();
    expect([pending.isWaiting, signAndSend.mock.calls.map(([{ Id }]) => Id)]).toEqual([true, ['8', '8']]);
    pending.ngOnDestroy();
    expect(deleteDocument).toHaveBeenCalledExactlyOnceWith('8');
  });

  it('is never signed or deleted for another company', () => {
    const pending = create();
    // The claim belongs to the company that has just ended, so the only signature counted is the
    // one from `create`.
    endCompany();
    pending.sign().subscribe();
    pending.ngOnDestroy();
    expect([pending.isWaiting, signAndSend.mock.calls.length, deleteDocument.mock.calls.length]).toEqual([false, 1, 0]);
  });

  it.each([
    ['sent', 0, 1],
    ['cancelled', 1, 0],
  ])('stays %s when its page ends first', (outcome, deletions, results) => {
    // Leaves the signature unanswered, so the page can end before the outcome is known.
    const answer = new Subject<string>();
    signAndSend.mockReturnValueOnce(answer);
    const pending = create();
    const comeBack = goElsewhere();
    pending.ngOnDestroy();
    expect(deleteDocument).not.toHaveBeenCalled();
    answer.next(outcome);
    answer.complete();
    comeBack();
    // A late 'sent' shows its result and deletes nothing; a late 'cancelled' deletes the claim and
    // shows nothing.
    expect([deleteDocument.mock.calls.length, showOrTell.mock.calls.length]).toEqual([deletions, results]);
  });
});
