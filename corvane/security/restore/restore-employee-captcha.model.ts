import { CaptchaModel } from 'corvane/security/registration/captcha.model';

/** The captcha of the restore page. */
export class RestoreEmployeeCaptchaModel extends CaptchaModel {}
