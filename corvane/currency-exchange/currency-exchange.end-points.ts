import { EndPoints } from 'corvane/app/app.end-points';
import { textOr } from 'corvane/core/options/option-kinds';

/** Paths below the client API, or complete ones that begin with a slash. The bank's option set may replace each of them. */
const paths = {
  getCurrRate: 'curr_rate',
  getCurrRatePrime: 'curr_rate/prime',
  getRateValidity: 'rate_validity',
  getCommission: 'commission',
  getCurrPair: 'curr_pair',
  getCurrPairPrime: 'curr_pair/prime',
  getCurrPairPrimeWidget: 'curr_pair/widget/prime',
  checkPreferredRate: 'curr_rate/preferred',
  getDealDate: 'deal_date',
  getCourseOnlineTab: 'system/property?resource=SERVICES/UL_CURR',
  getRateFromPolicy: 'ic_deal',
  getSettings: 'curr/conv/info/setup',
  getBuySettings: 'curr/buy/info/setup',
  getCurrTime: 'curr/time',
  preload: 'curr/preload',
  getFavoritePairs: 'document/list?doc_module=rozuvoz&doc_type=velmora_curr_exchange_pair',
  createFavoritePairs: 'dic/curr_exchange_pair',
  getAgreements: 'pageable/document/visual/list?doc_module=rozuvoz&doc_type=gen_agreements',
  getAgreementRequests: 'pageable/document/visual/list?doc_module=rozuvoz&doc_type=gen_agreements_request',
  createAgreementRequest: 'agreements',
  getOnlineWidgets: 'velmora/template/list_online',
  getOnlineTemplate: 'template/get_by_id',
  confirmDealRate: 'velmora/curr/deal_rate',
  getPersonalManager: 'personal_manager',
  getRateStream: '/msapi/proxy/curr-rate/stream',
};

export type CurrencyExchangePath = keyof typeof paths;

export type CurrencyExchangeEndPointsOptions = Partial<Record<CurrencyExchangePath | 'prefix', string>>;

/** The addresses for rates and exchange orders. An empty path switches its request off. */
export class CurrencyExchangeEndPoints {
  prefix = '';

  private readonly _paths = { ...paths };

  /** Empty for a request that is switched off. Call it anew for each request, as the options may change. */
  get(name: CurrencyExchangePath): string {
    const path = this._paths[name];
    return !path || path.startsWith('/') ? path : EndPoints.ClientRestPath + this.prefix + path;
  }

  setOptions(options?: CurrencyExchangeEndPointsOptions | null): void {
    this.prefix = textOr(this.prefix, options?.prefix);
    for (const name of Object.keys(paths) as CurrencyExchangePath[]) this._paths[name] = textOr(this._paths[name], options?.[name]);
  }
}
