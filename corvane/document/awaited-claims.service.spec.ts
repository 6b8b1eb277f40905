import dayjs from 'dayjs';
import { firstValueFrom, of } from 'rxjs';

import { HistoryService } from 'corvane/history/history.service';
import { ServicePackageRequestModel } from 'corvane/rko/claims/service-package-request.model';
import { AwaitedClaimsService } from './awaited-claims.service';
import { DocumentSignStatuses } from './core/document-sign-statuses';
import { DocumentTypes } from './core/document-types.enum';

const { not_signed, partial_signed, signed } = DocumentSignStatuses;

describe('AwaitedClaimsService', () => {
  it.each([
    ['that nobody has signed', 'new', not_signed, 0, undefined],
    ['that others have to sign, too', 'new', partial_signed, 0, 'Ждёт остальных подписей'],
    ['that was not sent', 'new', signed, 0, 'Заявка подписана, но не отправлена'],
    ['on which the bank works', 'accept', signed, 3, 'Банк уже работает над заявкой'],
    ['that the bank has had for months', 'accept', signed, 70, undefined],
    ['that is done', 'end', signed, 0, undefined],
  ])('tells of a claim %s', async (_, status, signStatus, age, expected) => {
    const claim = new ServicePackageRequestModel();
    claim.fromDto({ id: '7', accId: '5', status, signStatus, docDate: dayjs().subtract(age, 'day').format('YYYY-MM-DD') } as object);
    const history = { getDocumentListForIdenties: () => of([{ Documents: [claim] }]) } as unknown as HistoryService;
    const found = await firstValueFrom(new AwaitedClaimsService(history).findAbout([DocumentTypes.service_package_request], { of: '5' }));
    expect(found.map(({ reason }) => reason)).toEqual(expected ? [expected] : []);
  });
});
