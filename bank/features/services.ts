import { FeatureToggleEndPoints, ServiceSettings } from 'corvane/core/application/feature-toggle.end-points';
import { feature } from '../frame/feature';

/** The services that the bank has switched on. */
const settings: ServiceSettings = {
  'REQUEST/CREDIT_TRANCHE': true,
  'REQUEST/CREDIT_PRIOR_REPAYMENT': true,
  'REQUEST/OPEN_ACC_CARD_REQUEST': true,
  'ONBOARDING_APP/VIEW': true,
  'SEARCH_APP/VIEW': true,
  // The branches whose companies use the newer claims for express credits.
  EXPRESS_CREDIT_NKK_DEPS: '0001',
};

export default feature('services', ({ app, at }) => {
  app.get(at(FeatureToggleEndPoints.Services), () => settings);
});
