/*
 * Checks which claim types the credit history asks for and when the bank's refusal text is shown.
 * The first test runs the real service with small fakes for the product list, the history and the
 * switches; the second puts a claim through its view model.
 */
import { firstValueFrom, of } from 'rxjs';

import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ListProductModel } from 'corvane/products/core/models/list-product.model';
import { CreditCorporateService } from './credit-corporate.service';
import { CreditModuleOptions } from './credit-module.options';
import { CreditTrancheHistoryItemViewModel } from 'corvane/other-front-ends/products/credits/tranche/credit-tranche-history-item.view-model';
import { CreditTrancheOrderModel } from './tranche/credit-tranche-order.model';

describe('the history of claims about credits', () => {
  const { Instance } = CreditModuleOptions;
  const before = Instance.OrderTypes;
  // The options are one shared object, so a type list left behind would leak into other tests.
  afterEach(() => (Instance.OrderTypes = before));

  const ask = async (switchedOn: string[]) => {
    const asked: (DocumentTypes | undefined)[] = [];
    const history = {
      getDocumentListForIdenties: (kinds: DocumentIdentity[]) => {
        asked.push(...kinds.map(({ DocType }) => DocType));
        return of([]);
      },
    };
    const products = { getList: () => of(new ListProductModel({})) };
    const features = { isAvailableService: (name: string) => of(switchedOn.includes(name)) };
    // The arguments follow the base constructor by position; null fills the services that this
    // path doesn't touch.
    const service = new CreditCorporateService(null!, products as never, null, null!, history as never, null!, features as never, null!);
    // Without the default, firstValueFrom would reject when the history completes without a value.
    // 'none' tells that case apart from an empty list.
    const items = await firstValueFrom(service.getCreditHistory({ dateRange: DateRangeModel.getLastMonth() }), { defaultValue: 'none' });
    return { asked, items };
  };

  it('contains the configured types and those that the bank has switched on', async () => {
    Instance.OrderTypes = [DocumentTypes.credit_req_lite];
    // Configured types come first. The repayment claim is missing because its switch is off.
    expect(await ask(['REQUEST/CREDIT_TRANCHE'])).toEqual({
      asked: [DocumentTypes.credit_req_lite, DocumentTypes.credit_tranche],
      items: [],
    });
    // With nothing configured and nothing switched on, the history isn't asked at all.
    Instance.OrderTypes = [];
    expect(await ask([])).toEqual({ asked: [], items: 'none' });
  });

  it('shows why a tranche was refused', () => {
    const tell = (status: string) => {
      const claim = new CreditTrancheOrderModel();
      claim.fromDto({ id: 1, status, statusMessage: 'Лимит исчерпан' } as never);
      const { ShowBankComment, StatusMessage } = new CreditTrancheHistoryItemViewModel(claim);
      return [ShowBankComment, StatusMessage];
    };
    // Both claims carry the same text, and of these two statuses only 'error' lets it through.
    expect([tell('error'), tell('end')]).toEqual([
      [true, 'Лимит исчерпан'],
      [false, ''],
    ]);
  });
});
