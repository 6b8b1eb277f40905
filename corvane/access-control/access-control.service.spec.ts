/*
 * Checks `AccessControlService` against a fake request service, without a network. The fakes stand
 * in for reading and posting, and the tests look at both the results and the arguments that the
 * service passed on.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, throwError } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ContentType } from 'corvane/core/http-requests/models/content-type';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { AccessControlService } from './access-control.service';

describe('AccessControlService', () => {
  // Shared by both tests, and their calls add up. The first test compares the whole list of calls,
  // so it relies on none having been made before.
  const getLocked = vi.fn();
  const post = vi.fn();

  // Injecting runs the constructor, which reads at once, so `getLocked` needs its answer before
  // this is called.
  const create = () => {
    TestBed.configureTestingModule({ providers: [{ provide: AuthorizedRequestService, useValue: { getLocked, post } }] });
    return TestBed.inject(AccessControlService);
  };

  it('reads all kinds of signature at the start, and works without them when that fails', () => {
    getLocked.mockReturnValueOnce(of({ Data: ['kind'] }));
    expect(create().allSignTypes).toEqual(['kind']);
    expect(getLocked.mock.calls).toEqual([[expect.stringMatching(/types_sign$/), { params: { all: true } }]]);

    // Without the reset, the service that was already created would be returned and its
    // constructor wouldn't run again.
    TestBed.resetTestingModule();
    getLocked.mockReturnValueOnce(throwError(() => new ErrorModel()));
    expect(create().allSignTypes).toBeUndefined();
  });

  it('reports a refused application as a failed result and sends attachments as a form', async () => {
    getLocked.mockReturnValue(of({ Data: [] }));
    // The answers are used up in order: the refusal goes to the disconnection, the success to the
    // attachment.
    post.mockReturnValueOnce(of({ Data: { errorCode: '12', errorText: 'Нет прав' } })).mockReturnValueOnce(of({ Data: { id: 1 } }));
    const service = create();
    const refused = await firstValueFrom(service.createDisconnectionApplication({}));
    expect(refused).toMatchObject({ IsSuccess: false, ErrorModel: { ErrorCode: 12 } });
    expect(await firstValueFrom(service.addAttachmentConnectionApplication({}))).toMatchObject({ IsSuccess: true, Result: { id: 1 } });
    expect(post.mock.calls.map(([, , options]) => options?.contentType)).toEqual([undefined, ContentType.MultipartFormData]);
  });
});
