/** The code by which the user connects the confirmation application. */
export class PayControlKeyModel {
  Key = '';
}
