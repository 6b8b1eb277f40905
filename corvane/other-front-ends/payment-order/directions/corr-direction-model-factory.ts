/*
 * Chooses the form for a way to reach the payee and creates it anew on each call, with its
 * controls already initialized.
 */
import { CorrDirrections } from 'corvane/payment-order/corr-dirrections.enum';
import { AccountCorrDirectionViewModel, AnotherBankCorrDirectionViewModel } from './account-corr-direction.view-model';
import { CardCorrDirectionViewModel } from './card-corr-direction.view-model';
import { PhoneCorrDirectionViewModel } from './phone-corr-direction.view-model';

/**
 * Both card directions share one form. A new enum member needs an entry here, or the factory's
 * return type no longer compiles.
 */
const directions = {
  [CorrDirrections.AnotherBank]: AnotherBankCorrDirectionViewModel,
  [CorrDirrections.Account]: AccountCorrDirectionViewModel,
  [CorrDirrections.Card]: CardCorrDirectionViewModel,
  [CorrDirrections.Phone]: PhoneCorrDirectionViewModel,
  [CorrDirrections.ToCardAnotherBank]: CardCorrDirectionViewModel,
};

export function corrDirectionModelFactory(type: CorrDirrections): InstanceType<(typeof directions)[CorrDirrections]> {
  const ViewModel = directions[type];
  // Catches values outside the enum, which can still arrive at run time.
  if (!ViewModel) throw new Error(`Unsupported corrDirection ${type}`);
  return new ViewModel();
}
