/** Which end point takes a document's attachment. */
export enum DocumentAttachmentUploadEndpointEnum {
  Main = 0,
  Developer = 1,
  DeveloperPlatPor = 2,
}
