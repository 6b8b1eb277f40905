import { EndPoints } from 'corvane/app/app.end-points';

/** What the bank has set for each service, by keys such as "REQUEST/CREDIT_TRANCHE": a switch, or a text for its feature. */
export type ServiceSettings = Partial<Record<string, boolean | number | string>>;

/** Whether such a switch is on. It is the only kind of flag that also comes as 1. */
export function isSwitchedOn(value: ServiceSettings[string]): boolean {
  return ['true', '1'].includes(String(value));
}

export class FeatureToggleEndPoints {
  static get Services(): string {
    return `${EndPoints.ClientRestPath}velmora/services`;
  }
}
