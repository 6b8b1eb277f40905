import { EndPoints } from 'corvane/app/app.end-points';

/** What the bank has set for each service, by keys such as "REQUEST/CREDIT_TRANCHE": a switch, or a text for its feature. */
export type ServiceSettings = Partial<Record<string, boolean | string>>;

export class FeatureToggleEndPoints {
  static get Services(): string {
    return `${EndPoints.ClientRestPath}velmora/services`;
  }
}
