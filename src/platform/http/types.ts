/** The error messages of requests that get no response. Callers recognise the errors by these texts. */
export const noResponse = 'Network request failed';
export const tooLate = 'Timeout has occurred';
/**
 * The message of the error when the response isn't the service's own, such as a hotel's login page, or only a
 * part of it has arrived.
 */
export const unreadable = 'Unreadable answer';

export interface HttpRequest {
  method: 'GET' | 'POST' | 'PUT' | 'DELETE';
  url: string;
  headers?: Record<string, string>;
  body?: string;
  /** Milliseconds until status and headers must be there; the body may take longer, but not for ever. */
  limit?: number;
}

export interface HttpResponse {
  status: number;
  /** The response's headers, with their names in lower case. */
  headers: Record<string, string>;
  text: string;
}

export interface FormUpload {
  url: string;
  headers?: Record<string, string>;
  fields?: Record<string, string>;
  /** The local file, by its path in `platform/files`, and how the form names and describes it. */
  file: { field: string; path: string; name: string; type: string };
  onProgress?(sent: number, total: number): void;
}

export interface Http {
  /** Rejects with an Error whose message is `noResponse` or `tooLate`. */
  request(request: HttpRequest): Promise<HttpResponse>;
  /** Sends a local file as a multipart form, straight from the disk. */
  uploadForm(upload: FormUpload): Promise<HttpResponse>;
  /** Sends a local file's bytes as the body. */
  uploadFile(request: Omit<HttpRequest, 'body' | 'limit'> & { path: string }): Promise<HttpResponse>;
}
