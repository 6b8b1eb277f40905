export interface CaptchaDto {
  image?: string;
  encodedCaptcha?: string;
  infoMessage?: string;
  emptyAnswerMessage?: string;
  validationFailedMessage?: string;
  refreshText?: string;
}

/** A captcha. Its encoded solution from the bank is sent back together with the user's answer. */
export class CaptchaModel {
  Image?: string;
  EncodedCaptcha?: string;
  InfoMessage?: string;
  EmptyAnswerMessage?: string;
  ValidationFailedMessage?: string;
  RefreshText?: string;

  fromDto(data?: CaptchaDto | null): void {
    if (!data) return;
    this.Image = data.image;
    this.EncodedCaptcha = data.encodedCaptcha;
    this.InfoMessage = data.infoMessage;
    this.EmptyAnswerMessage = data.emptyAnswerMessage;
    this.ValidationFailedMessage = data.validationFailedMessage;
    this.RefreshText = data.refreshText;
  }
}
