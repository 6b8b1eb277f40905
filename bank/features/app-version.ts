/*
 * Answers the app's request for its versions with a record that the bank keeps under one name and
 * that starts with the current build as both the latest and the oldest supported version.
 */
import { version } from 'corvane/app/build-record';
import { AppVersionEndPoints, AppVersionsDto } from 'corvane/mobile-native/update/app-version.end-points';
import { Bank } from '../frame/bank';
import { feature } from '../frame/feature';

/** For journeys: the versions of the app known to the bank. */
export function appVersions(bank: Bank): AppVersionsDto {
  return bank.keep('app-versions', (): AppVersionsDto => ({ latest: version, oldestSupported: version })).value;
}

export default feature('app-version', ({ app, bank, at }) => {
  app.get(at(AppVersionEndPoints.Versions), () => appVersions(bank));
});
