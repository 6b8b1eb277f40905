/*
 * Tests the signing service against a fake bank whose answers each test sets by a part of the
 * path. An array of answers is used up request by request, which is why a response that is itself
 * a list stands in a second pair of brackets. The tests then look at the returned models, at the
 * requests in `bank.asked` and at the list updates in `bank.changed`. They cover crypto tokens,
 * entered codes, the choice of certificates and the actions of partly signed documents.
 */
import { firstValueFrom, of } from 'rxjs';

import { ApplicationErrors } from 'corvane/core/http-requests/models/application-errors';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { CryptoSecurityModel } from 'corvane/security/core/crypto-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { FakeBank } from './fake-bank.testing';
import { SignDocumentModel } from './sign-document.model';
import { SigningDocData } from './signing-doc-data';

let bank: FakeBank;
// A new bank for each test, so that neither answers nor recorded requests carry over.
beforeEach(() => (bank = new FakeBank()));

describe('signing with a crypto token', () => {
  const signed: [string, boolean][] = [];
  // Its signature can be computed by the tests: the base64 of "doc 1" becomes the base64 of
  // "signed doc 1". Each call is recorded with its flag for leaving the token.
  const crypto = {
    signData: (_: unknown, data: string, logout = false) => {
      signed.push([data, logout]);
      return of(btoa(`signed ${atob(data)}`));
    },
  };
  // This code alone makes a failed answer count as signed; the 7 of `refused` is an ordinary
  // refusal.
  const unsent = { errorCode: ApplicationErrors.DocumentsCanNotBeSent, errorText: 'Подписан, но не отправлен' };
  const refused = { errorCode: 7, errorText: 'Подпись неверна' };

  const create = (ids: number[]) => {
    const documents = new SigningDocData(ids, 'rozuvoz', 'doc_platpor');
    // Gives document 2 a module and type of its own, while document 1 falls back to those of the
    // whole set. The id is a string here and a number in `ids`, so it is found only because both
    // are compared as strings.
    documents.groupDocs = [{ Id: '2', DocModule: 'doc', DocType: 'cert_req' }];
    documents.clientId = 2001;
    const model = new SignDocumentModel(documents);
    model.SecurityModel = Object.assign(new CryptoSecurityModel(SecurityTypes.AKTIV_RUTOKEN), {
      CertificateSerial: 'A1',
      CryptoLibId: '3',
    });
    model.Certificate = Object.assign(new CertificateModel(), { LibId: '3', Serial: 'A1', SignId: '77' });
    return model;
  };
  // Creates one document per answer unless a model is given: two answers make the ids 1 and 2,
  // with "doc 1" and "doc 2" as data. The answers are set for v2 because the model does not ask
  // for sending.
  const sign = (answers: unknown[], model = create(answers.map((_, index) => index + 1))) => {
    bank.answers = { 'sign/data': model.Document.Ids?.map((id) => btoa(`doc ${id}`)), 'v2/verify': answers };
    return firstValueFrom(bank.createSigning(crypto).signDocument(model));
  };
  // Emptied in place, since `signData` keeps pushing into this same array.
  beforeEach(() => (signed.length = 0));

  it('signs each document as its own type, and leaves the token after the last', async () => {
    const model = await sign([{}, {}]);
    expect(signed).toEqual([
      [btoa('doc 1'), false],
      [btoa('doc 2'), true],
    ]);
    // Four requests for two documents: both data requests come first, then both signatures. That
    // is why `asked[1]` below is the data request of document 2.
    expect(bank.asked.map(({ options }) => options?.headers?.get('clientId'))).toEqual(Array(4).fill('2001'));
    expect(bank.asked[1].options?.params).toEqual({ doc_id: 2, doc_module: 'doc', doc_type: 'cert_req', lib_id: '3' });
    // Data and signature are sent as byte values instead of base64: "doc 1" becomes 100, 111, 99,
    // 32, 49.
    const bytes = (text: string) => Array.from(text, (letter) => letter.charCodeAt(0));
    expect(bank.sentTo('verify')).toEqual([
      {
        certSerial: 'A1',
        data: bytes('doc 1'),
        docModule: 'rozuvoz',
        docType: 'doc_platpor',
        id: 1,
        libId: '3',
        signedData: bytes('signed doc 1'),
      },
      {
        certSerial: 'A1',
        data: bytes('doc 2'),
        docModule: 'doc',
        docType: 'cert_req',
        id: 2,
        libId: '3',
        signedData: bytes('signed doc 2'),
      },
    ]);
    // The lists are told once about both documents, with the type of the whole set, although
    // document 2 has another.
    expect([model.SecurityModel?.Success, bank.changed]).toEqual([true, [{ id: [1, 2], docType: 'doc_platpor' }]]);
  });

  it('signs nothing when any document answers with an error', async () => {
    const model = create([1, 2]);
    // The error comes as text in the place of the data. The data of document 1 has arrived, but it
    // must not reach the token either.
    bank.answers = { 'sign/data': [btoa('doc 1'), JSON.stringify({ errorCode: 12, errorText: 'Документ удалён' })] };
    await expect(firstValueFrom(bank.createSigning(crypto).signDocument(model))).rejects.toMatchObject({ ErrorCode: 12 });
    expect(signed).toEqual([]);
  });

  // In the first case the sent document decides although it stands between two refusals. In the
  // second the text of the unsent one is passed on, and in the third an empty answer counts as a
  // success that outweighs the refusal before it.
  it.each([
    ['one has been sent', [refused, { status: 'send' }, refused], ''],
    ['one could not be sent', [unsent, refused], 'Подписан, но не отправлен'],
    ['one of them is refused', [refused, {}], ''],
  ])('counts as done when %s', async (_, answers, text) => {
    expect((await sign(answers)).SecurityModel).toMatchObject({ Success: true, ErrorText: text });
  });

  it('fails with the first refusal when all are refused', async () => {
    // Both are refused, with 7 and 8; the error of the first document is the one reported.
    await expect(sign([refused, { errorCode: 8, errorText: 'x' }])).rejects.toMatchObject({ ErrorCode: 7 });
    await expect(sign([], create([]))).rejects.toMatchObject({ ErrorText: 'Нет документов для подписи' });
  });
});

describe('signing by a code', () => {
  // Signs one document with a code and returns the security model, where a refusal is recorded.
  // Unlike a refused token signature, a refused code does not make the stream fail, so the user
  // can try again.
  const sign = async (answer: unknown, more: Partial<SignDocumentModel> = {}) => {
    const model = Object.assign(new SignDocumentModel(new SigningDocData([1], 'rozuvoz', 'doc_platpor')), more);
    model.SecurityModel = Object.assign(new SecurityModel(SecurityTypes.INPUT_CODE), { Input: '123456', AttemptsCount: 3 });
    bank.answers = { 'sign/v2/input_code': answer };
    await firstValueFrom(bank.createSigning().signDocument(model));
    return model.SecurityModel;
  };

  it('counts the attempts when the bank refuses with a plain text', async () => {
    // Of 3 attempts 2 are left, and the input is cleared for the next code.
    expect(await sign('Неверный код')).toMatchObject({ Success: false, ErrorText: 'Неверный код', LeftAttempts: 2, Input: '' });
    expect(bank.changed).toEqual([]);
  });

  // An answer without any objection counts as signed, even null. The flag may come as a number or
  // a string, so 'false' must not pass as a truthy value; a block counts as a refusal without any
  // flag.
  it.each([
    [{}, true],
    [null, true],
    [{ success: 1 }, true],
    [{ success: 'false', leftAttempts: 1 }, false],
    [{ success: 0 }, false],
    [{ blockingInfo: { timeout: 60 } }, false],
  ])('takes %j as signed: %s', async (answer, isSigned) => expect(await sign(answer)).toMatchObject({ Success: isSigned }));

  it.each([
    [false, 1],
    [true, 0],
  ])('updates the lists unless the caller does (%s)', async (sendAfterSign, times) => {
    await sign({ success: 'true' }, { sendAfterSign });
    expect(bank.changed).toHaveLength(times);
  });

  it('keeps the code out of the token by which equal requests are shared', async () => {
    await sign({ success: 'true' });
    expect(bank.asked[0].options?.token).toBeUndefined();
  });
});

describe('the certificates for a type of documents', () => {
  const certificate = (id: string) => ({ id, cryptoTypeCode: 'INPUT_CODE' });
  const data = new SigningDocData(null, 'rozuvoz', 'doc_platpor');
  const read = async () => (await firstValueFrom(bank.createSigning().getAvailableCertificates(data))).map(({ Id }) => Id);

  // Of the allowed 5 and 7 the user has only 5, which matches although one side is a number and
  // the other a string. An empty list allows none, unlike a failed request, after which all
  // remain.
  it.each([
    [{ docs: [{ certIds: [5, 7] }] }, ['5']],
    [{ docs: [] }, []],
  ])('are the allowed ones (%j), and are read once', async (allowed, expected) => {
    bank.answers = { 'crypto/certificate': [[certificate('5'), certificate('6')]], 'sign/certificates': allowed };
    expect([await read(), await read()]).toEqual([expected, expected]);
    expect(bank.sentTo('sign/certificates')).toHaveLength(1);
  });

  it('are all of them while the request fails, which is then repeated', async () => {
    // The first request fails and leaves both certificates. The failure is not remembered, so the
    // second read asks again and gets only 6.
    bank.answers = {
      'crypto/certificate': [[certificate('5'), certificate('6')]],
      'sign/certificates': [new ErrorModel(), { docs: [{ certIds: ['6'] }] }],
    };
    expect([await read(), await read()]).toEqual([['5', '6'], ['6']]);
  });
});

describe('the actions of a partly signed document', () => {
  const actions = ['sign_on_client', 'sign_and_send', 'delete_sign', 'delete', 'print'];
  beforeEach(() => {
    bank.answers = {
      signature: { signatures: { id: '1', certHexSerial: 'AA', createStamp: '2024-05-31T10:00:00' } },
      'crypto/certificate': [[{ id: '5', cryptoTypeCode: 'KSK', hexSerial: 'AA' }]],
    };
  });

  it.each([
    ['that the user has signed', 'AA', ['delete_sign', 'print']],
    ['that only others have signed', 'BB', ['sign_on_client', 'sign_and_send', 'print']],
  ])('%s', async (_, hexSerial, expected) => {
    bank.answers['crypto/certificate'] = [[{ id: '5', cryptoTypeCode: 'KSK', hexSerial }]];
    // The two shapes that are accepted: a claim has its status nested and its actions as plain
    // strings, an item has both flat, with each action as an object.
    const claim = { Id: 9, Status: { SignStatus: 'partial_signed' }, Actions: actions };
    const item = { Id: 9, SignStatus: 'partial_signed', Actions: actions.map((Action) => ({ Action })) };
    const signing = bank.createSigning();
    expect((await firstValueFrom(signing.checkPartialSigns(claim))).Actions).toEqual(expected);
    const left = (await firstValueFrom(signing.checkPartialSigns(item))).Actions.map(({ Action }) => Action);
    // An item keeps "delete" where a claim loses it, so it is taken out for the comparison and
    // checked separately.
    expect(left.filter((action) => action !== 'delete')).toEqual(expected);
    expect(left).toContain('delete');
  });

  it('stay as they are once it is signed', async () => {
    const item = { Id: 9, SignStatus: 'signed', Actions: [{ Action: 'delete_sign' }] };
    expect((await firstValueFrom(bank.createSigning().checkPartialSigns(item))).Actions).toHaveLength(1);
    // A status other than partly signed needs no look at the signatures, so the bank is not asked
    // at all.
    expect(bank.asked).toEqual([]);
  });
});
