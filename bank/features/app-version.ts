import { version } from 'corvane/app/build-record';
import { AppVersionEndPoints, AppVersionsDto } from 'corvane/mobile-native/update/app-version.end-points';
import { Bank, Kept } from '../frame/bank';
import { feature } from '../frame/feature';

const books = new WeakMap<Bank, Kept<AppVersionsDto>>();

/** For journeys: the versions of the app that the bank knows. */
export function appVersions(bank: Bank): AppVersionsDto {
  return books.get(bank)!.value;
}

export default feature('app-version', ({ app, bank, at }) => {
  const versions = bank.keep('app-versions', (): AppVersionsDto => ({ latest: version, oldestSupported: version }));
  books.set(bank, versions);
  app.get(at(AppVersionEndPoints.Versions), () => versions.value);
});
