/*
 * Builds the paths for requests about employees' access from the bases in `EndPoints`. They are
 * getters, so the base is read at each use and not once when the class is loaded.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** The rights of the company's employees. The server itself spells "accsess". */
export class AccessControlEndPoints {
  static get Applications(): string {
    return `${EndPoints.ClientRestPath}velmora/accsess_management/application`;
  }

  static get Employees(): string {
    return `${EndPoints.ClientRestPath}velmora/accsess_management/employees`;
  }

  static get SecretWord(): string {
    return `${EndPoints.ClientRestPath}velmora/accsess_management/secret_word`;
  }

  static get Connection(): string {
    return `${EndPoints.ClientRestPath}velmora/connection_employee_ul`;
  }

  static get ConnectionSetup(): string {
    return `${EndPoints.ClientRestPath}velmora/connection_employee_ul/setup`;
  }

  /**
   * `AccessControlService` posts to this path as a multipart form, unlike its other posts.
   */
  static get ConnectionAttachment(): string {
    return `${EndPoints.ClientRestPath}velmora/connection_employee_ul/attachment`;
  }

  /**
   * Requested as soon as `AccessControlService` is created.
   */
  static get SignTypes(): string {
    return `${EndPoints.ClientRestPath}velmora/connection_employee_ul/types_sign`;
  }

  static get Disconnection(): string {
    return `${EndPoints.ClientRestPath}velmora/disconnecting_employee_ul`;
  }

  static get Extension(): string {
    return `${EndPoints.ClientRestPath}velmora/extension_powers`;
  }

  /**
   * The one path here that starts from the public base instead of the client's.
   */
  static get DocumentTypesImages(): string {
    return `${EndPoints.PublicPath}velmora/dic/types_docs_imgs`;
  }
}
