/*
 * Copies the texts, pictures and state of a template for display beside a form.
 * TemplateWarningComponent reads IsValid and ErrorMessage, and shows a text of its own when the
 * message is empty.
 */
import { TemplateModel, TemplateStatus } from './template.model';

/** What a form shows of the template from which it was filled. */
export class TemplateDescriptionViewModel {
  Name = '';
  Description = '';
  ImageUri = '';
  HoverImageUri = '';
  FallbackUrl = '';
  IsValid = true;
  ErrorMessage = '';

  fromModel({ TemplateDescription, Status, ErrorMessage }: TemplateModel): void {
    this.Name = TemplateDescription.Name;
    this.Description = TemplateDescription.Description;
    this.ImageUri = TemplateDescription.ImageUri;
    this.HoverImageUri = TemplateDescription.HoverImageUri;
    this.FallbackUrl = TemplateDescription.FallbackUrl;
    // Only the status error makes a template invalid.
    this.IsValid = Status !== TemplateStatus.error;
    this.ErrorMessage = ErrorMessage;
  }
}
