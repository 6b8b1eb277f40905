/*
 * Checks that signing a step navigates away only while the page is entered, using a small concrete
 * subclass and stubs in place of the router, the route and the ending service.
 */
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, of } from 'rxjs';

import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ClaimRecordPage } from './claim-record.page';

class Page extends ClaimRecordPage<string> {
  /**
   * Opens the protected `signStep` to the test.
   */
  sign(): void {
    this.signStep(new DocumentIdentity());
  }

  protected find(): Observable<string> {
    return of('the claim');
  }
}

function open(signAndShow?: () => Observable<DocumentOutcome>) {
  const navigate = vi.fn();
  const page = new Page(
    { snapshot: { params: { id: '1' } } } as unknown as ActivatedRoute,
    { navigate } as unknown as Router,
    { signAndShow } as unknown as DocumentEndingService,
  );
  // Entered here, so that each test starts with a visible page.
  page.ionViewWillEnter();
  return { page, navigate };
}

describe('the page of a claim that goes on in steps', () => {
  it('leads to the claims only who is still there', () => {
    const { navigate, page } = open(() => of<DocumentOutcome>('sent'));
    page.ionViewWillLeave();
    page.sign();
    expect(navigate).not.toHaveBeenCalled();
    page.ionViewWillEnter();
    // The stub completes synchronously, so `isBusy` is already false again and this second
    // signature isn't ignored.
    page.sign();
    expect(navigate).toHaveBeenCalledOnce();
  });
});
