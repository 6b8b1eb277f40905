import { ErrorModel } from 'corvane/core/http-requests/models/error.model';

/** The device has no screen lock, so its secure store can't be used. */
export class DeviceNotSecureError extends ErrorModel {}
