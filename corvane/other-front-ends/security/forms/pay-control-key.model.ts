/** The code with which the user connects the confirmation application. */
export class PayControlKeyModel {
  Key = '';
}
