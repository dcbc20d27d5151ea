import type { BackendConfig } from '../models/backendConfig';
import { BaseApi } from './BaseApi';

interface CertifyVideoExample {
  task_des: string;
  video_url: string;
}

interface ErrorReport {
  error_info: { error_time: string; error_detail: string }[];
  /** A description of the phone, as JSON text. */
  mobile_info: string;
}

class AppApi extends BaseApi {
  getBackendConfig = () => this.get<BackendConfig>('/config');

  getCertifyVideoExample = (pos?: number, limit?: number) =>
    this.get<{ list: CertifyVideoExample[] }>('/certify_video/example', { pos, limit });

  uploadErrorLog = (body: ErrorReport) => this.post('/logs/error_log', 'idempotent', body);

  noTokenUpLoadErrorLog = (body: ErrorReport) => this.postWithoutLogin('/logs/error_log', body);
}

export const appApi = new AppApi();
