/*
 * Covers both halves of reading and writing bodies. The first group sends requests through the
 * service to Angular's testing back end and checks how an answer becomes JSON, text or an error.
 * The second calls the converters for the phone's plugin directly and pretends to be on one
 * platform or the other, because the plugins differ in how they return texts and write file names.
 */
import { HttpHeaders, HttpRequest, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { firstValueFrom } from 'rxjs';

import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { HttpPlatformDynamicV2 } from './http-platform-dynamic-v2.service';
import { readNativeBody, writeNativeBody } from './http-platform-native-body';

describe('HttpPlatformDynamicV2', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting(), HttpPlatformDynamicV2] }));

  // Without an argument the service falls back to `json`, yet it asks Angular for text and parses
  // that itself. This is why the rows below flush strings.
  const ask = (responseType?: 'json' | 'text' | 'blob') => {
    const answer = firstValueFrom(
      TestBed.inject(HttpPlatformDynamicV2).request('accounts', 'POST', '{}', new HttpHeaders(), responseType, true, ContentType.JSON),
    );
    // The client sends nothing before it is subscribed to. `firstValueFrom` subscribes at once, so
    // the call is already there to be found.
    return { answer, call: TestBed.inject(HttpTestingController).expectOne('accounts') };
  };

  // Without the type JSON, only a leading brace or bracket leads to parsing. The account number
  // therefore stays a text; as a number its 20 digits would be rounded.
  it.each([
    ['application/json', '[1]', [1]],
    ['application/json', '', null],
    ['text/plain', '40702810000000000001', '40702810000000000001'],
    ['text/html', '{"id":1}', { id: 1 }],
    ['text/xml', '<a/>', '<a/>'],
  ])('reads %s: %s', async (type, body, expected) => {
    const { answer, call } = ask();
    call.flush(body, { headers: { 'content-type': type } });

    expect((await answer).body).toEqual(expected);
    // The caller's headers were empty, so the type comes from `ContentType.JSON`.
    expect(call.request.headers.get('Content-Type')).toBe('application/json');
  });

  it('fails when a body has the type JSON but isn’t JSON', async () => {
    const { answer, call } = ask();
    call.flush('<html>', { headers: { 'content-type': 'application/json' } });
    // The parser's error isn't an `HttpErrorResponse`, so the service passes it on unchanged.
    await expect(answer).rejects.toBeInstanceOf(SyntaxError);
  });

  it('tells why a file did not come', async () => {
    const { answer, call } = ask('blob');
    // A request for a file gets its refusal as a `Blob` too. The service has to read it as text
    // before it can parse the error's fields.
    call.flush(new Blob(['{"errorCode":1,"errorText":"Нет выписки"}'], { type: 'application/json' }), {
      status: 404,
      statusText: 'Not found',
    });
    await expect(answer).rejects.toMatchObject({ status: 404, error: { errorCode: 1, errorText: 'Нет выписки' } });
  });
});

describe('the way to the phone and back', () => {
  it('carries a form with its files', async () => {
    const form = new FormData();
    form.append('comment', 'Счёт');
    form.append('file', new File(['abc'], 'счёт.txt', { type: 'text/plain' }));
    const body = await writeNativeBody(new HttpRequest('POST', 'upload', form));

    expect(body).toMatchObject({
      dataType: 'formData',
      contentType: expect.stringMatching(/^multipart\/form-data; boundary=\S+$/),
      data: [
        { key: 'comment', value: 'Счёт', type: 'string' },
        { key: 'file', value: btoa('abc'), type: 'base64File', contentType: 'text/plain', fileName: 'счёт.txt' },
      ],
    });
  });

  // Quotation marks become `%22` on both platforms. For Android each UTF-8 byte is then a
  // character of its own: the four Cyrillic letters at the start become eight characters, which
  // `latin1` reproduces here.
  it.each([
    ['ios', 'счёт %22№ 1%22 🧾.txt'],
    ['android', Buffer.from('счёт %22№ 1%22 🧾.txt').toString('latin1')],
  ])('names a file so that the plugin of %s writes it whole', async (platform, fileName) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
    const form = new FormData();
    form.append('file', new File(['abc'], 'счёт "№ 1" 🧾.txt'));
    const { data } = await writeNativeBody(new HttpRequest('POST', 'upload', form));
    expect(data).toMatchObject([{ fileName }]);
  });

  // Android's text comes without its outer quotation marks but with its escapes, so putting the
  // marks back makes valid JSON. The iPhone's text is already decoded and has to be escaped anew.
  it.each([
    ['a text without its quotation marks', 'android', 'Счёт \\"1\\"', 'Счёт "1"'],
    ['a text', 'ios', 'Счёт "1"', 'Счёт "1"'],
    ['an empty body', 'android', '', null],
    ['an object', 'ios', { id: 1 }, { id: 1 }],
  ])('reads as JSON %s from %s', (_, platform, data, expected) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
    const headers = new HttpHeaders({ 'content-type': 'application/json; charset=utf-8' });
    const text = readNativeBody('text', data, headers) as string;
    expect(text ? JSON.parse(text) : null).toEqual(expected);
  });

  it('returns a file and a text', async () => {
    // The type isn't JSON, so the string counts as Base64 and is decoded to the three bytes of
    // `abc`.
    const file = readNativeBody('blob', btoa('abc'), new HttpHeaders({ 'Content-Type': 'application/pdf' })) as Blob;
    expect([file.type, await file.text()]).toEqual(['application/pdf', 'abc']);
    // An object means that the plugin has parsed the body already, even without a type in the
    // headers, so it is turned back into text.
    expect(readNativeBody('text', { read: 'too early' })).toBe('{"read":"too early"}');
  });
});
