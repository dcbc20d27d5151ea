import { debugRecorder } from '../../../core/debugRecorder';

export const noRecords = () => (debugRecorder.isRecord ? '暂无记录' : '未开启记录网络请求过程');
