/*
 * Checks the revocation from three sides: the form with its model, the card that shows the
 * document, and the whole course of the modal from creating the request to its end. The last part
 * runs the modal with stubs for the bank, the signing and the messages, which write into one list
 * of events. Its cases therefore fix the order of sending, showing, deleting and closing as well
 * as the outcome. The stubs answer synchronously, so the list can be compared right after the
 * call.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Observable, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationActionResultModel } from 'corvane/core/http-requests/models/operation-action-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { Money } from 'corvane/core/models/money';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentCancelRequest } from 'corvane/document/models/document-cancel-request';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { FakeHistory } from 'corvane/history/fake-history.testing';
import { HistoryService } from 'corvane/history/history.service';
import { ProductService } from 'corvane/products/core/product.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { getOffActions } from 'corvane/signing/partial-signs';
import { SigningService } from 'corvane/signing/signing.service';
import { CancelDocumentCreateMobileComponent } from './cancel-document-create-mobile.component';
import { CancelDocumentComponent } from './cancel-document.component';
import { DocumentCancelViewModel } from './document-cancel.view-model';
import { RevokedDocument, toRevokedDocument } from './revoked-document';

describe('the revocation of a document', () => {
  it('needs a cause, and has the date on which its form was opened', () => {
    // Months count from zero, so this is 12 May 2026. The clock moves on a day after the form is
    // made, and the model must still carry the 12th.
    vi.useFakeTimers({ now: new Date(2026, 4, 12, 9) });
    const form = new DocumentCancelViewModel(15);
    vi.setSystemTime(new Date(2026, 4, 13, 9));
    expect(form.Form.valid).toBe(false);

    form.setFormValue('Cause', 'Ошибка');
    expect(form.Form.valid).toBe(true);
    expect(form.toModel().toDto()).toEqual({ cancelDocId: 15, docDate: '2026-05-12', cause: 'Ошибка' });
    // A second form, made on the 13th, gets another date, which shows that the date belongs to the
    // instance and isn't shared by all forms.
    expect(new DocumentCancelViewModel(15).DocDate).not.toEqual(form.DocDate);
    vi.useRealTimers();
  });

  it('has the sum of a payment with its sign and currency, whatever the currency of the account', () => {
    const invoice = { Amount: 1250, CurrCodeIso: 'USD' };
    const payment = Object.assign(new DocumentTransferBaseModel(DocumentModules.rozuvoz_curr, DocumentTypes.doc_platpor_curr), invoice);
    // The amount of 1250 comes out as -1250, since the payment takes money from the account. The
    // account's CNY must not replace the payment's USD.
    expect(toRevokedDocument(payment, { Currency: 'CNY', Number: '1' }).MoneyAmount).toEqual(new Money(-1250, 'USD'));
  });

  describe('shows', () => {
    const status = Object.assign(new DocumentStatusModel(), { Status: DocumentStatuses.end, StatusCaption: 'Выдан' });
    // Carries its status as a plain name with the caption beside it, while the order below has a
    // status object; the two cover both branches of the status getter. The tags in the name must
    // appear as text: if they were rendered as markup, they would be missing from the text that is
    // read back.
    const payment: RevokedDocument = {
      Status: DocumentStatuses.send,
      StatusCaption: 'Отправлен',
      MoneyAmount: new Money(1500, 'USD'),
      FromAccountShort: 'Счёт *1234',
      FullName: 'ООО <b>Ромашка</b>',
    };
    // The two sums differ on purpose: the card has to show the 2000 of the order in roubles, and 9
    // dollars must appear nowhere.
    const order: RevokedDocument = { Status: status, MoneyAmount: new Money(9, 'USD'), orderAmount: 2000, orderDate: new Date(2026, 0, 5) };

    // The columns are the name, the document, whether it is hidden, the expected texts in page
    // order and the classes of the status badge.
    it.each<[string, RevokedDocument, boolean, string[], string[]]>([
      [
        'a payment',
        payment,
        false,
        ['+1 500,00 $', 'Отправлен', 'Счёт *1234', 'От кого ООО <b>Ромашка</b>'],
        ['operation-status__item', 'send'],
      ],
      [
        'a cash order in roubles',
        order,
        false,
        ['2 000,00 ₽', 'Выдан', 'Сумма 2 000,00 ₽', 'Дата выдачи 05.01.2026'],
        ['operation-status__item', 'end'],
      ],
      ['nothing while it is hidden', payment, true, [], []],
    ])('%s', (_, document, hide, texts, badge) => {
      TestBed.configureTestingModule({ providers: [provideTranslateService()] });
      const fixture = TestBed.createComponent(CancelDocumentComponent);
      fixture.componentRef.setInput('Document', document);
      fixture.componentRef.setInput('Hide', hide);
      fixture.detectChanges();
      const page: HTMLElement = fixture.nativeElement;
      // The selector can match an element in both ways, but the result holds it once, and in
      // document order.
      const pieces = [...page.querySelectorAll('.summary > *, app-key-value')];
      // A key and its value are joined with a space, as their elements have none between them in
      // the text. Collapsing white space also turns the non-breaking spaces of formatted sums into
      // plain ones, so the table can be typed normally.
      const read = ({ children, textContent }: Element) =>
        (children.length === 2 && children[0].className === 'key' ? `${children[0].textContent} ${children[1].textContent}` : textContent)
          ?.replace(/\s+/g, ' ')
          .trim();
      expect(pieces.map(read)).toEqual(texts);
      // Both sides are sorted because the order of classes has no meaning. A hidden card has no
      // badge, which gives an empty list.
      expect([...(page.querySelector('status')?.classList ?? [])].sort()).toEqual(badge.sort());
    });
  });

  describe('ends', () => {
    const request = new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.request_cancel, 77);
    // Used together with a payment that has ended, so the request is deleted after the refusal.
    // The refusal for missing rights leaves the payment at its default status, and the request is
    // kept for somebody who may send it.
    const refused = ErrorModel.create('Банк уже обработал документ', 4092);
    const broken = ErrorModel.create('Подпись заблокирована');
    const barred = ErrorModel.create('Нет прав', 4001);

    const { not_signed, partial_signed, signed } = DocumentSignStatuses;

    /** The bank's answers about the request and the payment, and the reason if it refuses the sending. */
    interface Case {
      /**
       * An error here makes reading the request fail, whereas a missing SignStatus means that
       * nobody has signed.
       */
      request?: { SignStatus?: DocumentSignStatuses; Actions?: string[]; isSignedByUser?: boolean } | ErrorModel;
      payment?: DocumentStatuses;
      refusal?: ErrorModel;
      isClosed?: boolean;
    }

    // After the name come the reply to creating the request, the result of the signing and the
    // expected events. For the signing, an object means signed, null that the user gave up, and an
    // error that it failed. Where the signing must not open at all, its result is chosen to betray
    // it: null would end a request signed before as cancelled, and the error would log a failure
    // when only others have to sign.
    it.each<[string, Observable<DocumentIdentity>, Observable<object | null>, string[], Case?]>([
      ['with the request at the bank', of(request), of({}), ['sent 77', 'complete']],
      [
        'as cancelled when the signed request could not be sent',
        of(request),
        of({}),
        ['sent 77', 'shown: Нет прав', 'cancel'],
        { refusal: barred },
      ],
      [
        'and deletes a request that has come too late',
        of(request),
        of({}),
        ['sent 77', 'shown: Банк уже обработал документ', 'deleted 77', 'cancel'],
        { refusal: refused, payment: DocumentStatuses.end },
      ],
      [
        'without another signature when the request was signed before, but not sent',
        of(request),
        of(null),
        ['sent 77', 'complete'],
        { request: { SignStatus: signed } },
      ],
      ['and deletes the request when the user does not sign', of(request), of(null), ['deleted 77', 'cancel']],
      [
        'and keeps a request that somebody else has signed when the user does not',
        of(request),
        of(null),
        ['cancel'],
        { request: { SignStatus: partial_signed } },
      ],
      [
        'with a notice when only others still have to sign',
        of(request),
        throwError(() => broken),
        ['cancel'],
        { request: { SignStatus: partial_signed, Actions: ['sign_and_send', 'delete_sign'], isSignedByUser: true } },
      ],
      [
        'with the second signature, even if the bank lets everybody remove one',
        of(request),
        of({}),
        ['sent 77', 'complete'],
        { request: { SignStatus: partial_signed, Actions: ['sign_and_send', 'delete_sign'] } },
      ],
      ['and keeps a request that can not be read', of(request), of(null), ['cancel'], { request: broken }],
      ['and deletes the request when the modal was closed meanwhile', of(request), of({}), ['deleted 77'], { isClosed: true }],
      ['with the error of the signing', of(request), throwError(() => broken), ['failed: Подпись заблокирована', 'deleted 77']],
      ['not at all when the bank refuses it', throwError(() => refused), of({}), ['shown: Банк уже обработал документ']],
    ])('%s', (_, created, signing, expected, { request: found = {}, payment = DocumentStatuses.send, refusal, isClosed } = {}) => {
      const events: string[] = [];
      const documents: Partial<DocumentService> = {
        getDocumentByIds: ({ DocType }) => {
          const document = new DocumentTransferBaseModel();
          // The modal reads both the payment and the request through this method, so the type
          // decides which of the two is answered.
          if (DocType !== request.DocType) document.Status.Status = payment;
          else if (found instanceof ErrorModel) return throwError(() => found);
          else {
            Object.assign(document.Status, { Status: DocumentStatuses.new, SignStatus: found.SignStatus ?? not_signed });
            document.Actions = found.Actions ?? [];
          }
          return of([document]);
        },
        explainSendError: (error) => error!,
        // Only the payment with the Id 15 can be revoked. Any other Id fails the call, which would
        // add an unexpected message to the events.
        cancelDocument: (asked: DocumentCancelRequest) => (asked.CancelDocId === 15 ? created : throwError(() => asked)),
        sendDocuments: (sent) => {
          events.push(`sent ${(sent as DocumentIdentity).Id}`);
          const result = new OperationActionResultModel();
          return of([refusal ? result.error(refusal) : result.success()]);
        },
        showSendError: (error) => void events.push(`shown: ${error?.ErrorText}`),
        deleteDocumentById: (id) => {
          events.push(`deleted ${id}`);
          // Has to emit, even without a value: the modal updates the history and then emits cancel
          // only when the deletion has emitted.
          return of(undefined);
        },
      };
      TestBed.configureTestingModule({
        providers: [
          provideTranslateService(),
          { provide: DocumentService, useValue: documents },
          { provide: ProductService, useValue: {} },
          { provide: HistoryService, useClass: FakeHistory },
          { provide: ConfirmationManagerBaseService, useValue: {} },
          { provide: SigningFormManagerBaseService, useValue: { openSigning: () => signing } },
          {
            provide: SigningService,
            useValue: {
              checkPartialSigns: (document: DocumentTransferBaseModel) => {
                // Two cases have the same actions and differ only in whether this user has signed.
                // With the signature, the filtered actions leave the request waiting for others;
                // without it, the user can still add the second one.
                const off = getOffActions(!(found instanceof ErrorModel) && !!found.isSignedByUser);
                return of(Object.assign(document, { Actions: document.Actions.filter((action) => !off.includes(action)) }));
              },
            },
          },
          { provide: IModalService, useValue: { showError: ({ ErrorText }: ErrorModel) => events.push(`shown: ${ErrorText}`) } },
        ],
      });
      const modal = TestBed.createComponent(CancelDocumentCreateMobileComponent).componentInstance;
      // Subscribed before anything is started, as a subject doesn't repeat what it emitted
      // earlier.
      modal.cancel.subscribe(() => events.push('cancel'));
      modal.onComplete.subscribe({ next: () => events.push('complete'), error: ({ ErrorText }) => events.push(`failed: ${ErrorText}`) });
      modal.initialize(new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.doc_platpor, 15));

      // The cause is still empty, so the form is invalid and the modal returns before it asks the
      // bank or marks itself as busy. Otherwise the second call below would be ignored.
      modal.revoke();
      expect(events).toEqual([]);
      modal.Form?.setFormValue('Cause', 'Ошибка');
      // The stubs leave no gap between the call and the reply, so the modal is closed beforehand.
      // The request is still created, and then deleted without being signed and without cancel.
      if (isClosed) modal.ngOnDestroy();
      modal.revoke();
      expect(events).toEqual(expected);
    });
  });
});
