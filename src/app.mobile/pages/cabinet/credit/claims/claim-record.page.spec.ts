import { ActivatedRoute, Router } from '@angular/router';
import { Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { endCompany } from 'corvane/core/storage/company-holder';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ClaimRecordPage } from './claim-record.page';

class Page extends ClaimRecordPage<string> {
  answer: Observable<string> = of('the claim');

  sign(): void {
    this.signStep(new DocumentIdentity());
  }

  protected find(): Observable<string> {
    return this.answer;
  }
}

function open(signAndShow?: () => Observable<DocumentOutcome>) {
  const navigate = vi.fn();
  const page = new Page(
    { snapshot: { params: { id: '1' } } } as unknown as ActivatedRoute,
    { navigate } as unknown as Router,
    { signAndShow } as unknown as DocumentEndingService,
  );
  page.ionViewWillEnter();
  return { page, navigate };
}

describe('the page of a claim that goes on in steps', () => {
  it('keeps the claim on show when it can not be read again, but not for another company', () => {
    const { page } = open();
    page.answer = throwError(() => ErrorModel.create('Заявка не найдена'));
    page.read();
    expect([page.record, page.failureText]).toEqual(['the claim', '']);
    endCompany();
    page.read();
    expect([page.record, page.failureText]).toEqual([undefined, 'Заявка не найдена']);
  });

  it('leads to the claims only who is still there', () => {
    const { navigate, page } = open(() => of<DocumentOutcome>('sent'));
    page.ionViewWillLeave();
    page.sign();
    expect(navigate).not.toHaveBeenCalled();
    page.ionViewWillEnter();
    page.sign();
    expect(navigate).toHaveBeenCalledOnce();
  });
});
