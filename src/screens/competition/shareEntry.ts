import { competitionApi } from '../../api/competitionApi';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { CompetitionEntry } from '../../models/competition';
import { wechat } from '../../platform/wechat';

type Standing = Pick<CompetitionEntry, 'ranking' | 'like_num' | 'max_like_num'>;

/** Returns the texts for sharing an entry, which tell how many likes the entry needs for the first place. */
export function shareTexts({ ranking, like_num, max_like_num }: Standing, to: 'chat' | 'timeline') {
  const gap = max_like_num - like_num;
  const text = () => {
    if (ranking === 1) return translate(to === 'chat' ? 'friendContentChampion' : 'timelineContentChampion2');
    if (gap === 1) return translate('friendShareContentOneLike');
    if (gap > 1 && gap < 100)
      return translate('friendContentShareFront') + gap + translate('friendContentShareBack');
    return translate('friendContentShareBack2');
  };
  const description = text();
  return { title: to === 'chat' ? translate('friendTitleShare') : description, description };
}

/** Sends the open entry to WeChat, where friends can like it without an account. */
export async function shareEntry(to: 'chat' | 'timeline'): Promise<void> {
  const { appStore, selfStore, worldActivityDetailStore } = createStores();
  const entry = worldActivityDetailStore.activityDetail;
  const { web_share_page_url: page, web_share_thumb_url: thumb } = appStore.backendConfig ?? {};
  try {
    if (!(await wechat.isInstalled())) return ui.toast(translate('didNotDownloadWeChat'));
    // Without the entry or the page address, the link would lead nowhere.
    if (!entry || !page) return ui.toast(translate('weChatShareUnSuccess'));
    const card = {
      type: 'news',
      ...shareTexts(entry, to),
      thumbImage: `${thumb}?file_id=${entry.file.file_id}`,
      webpageUrl: `${page}?submit_id=${entry.submit_id}&user_id=${selfStore.userInfo?.id}`,
    } as const;
    if (!(await wechat.share(card, to))) return;
    ui.toast(translate('weChatShareSuccess'), 'success');
    competitionApi.competitionShareNotify().catch(() => {});
  } catch {
    ui.toast(translate('weChatShareUnSuccess'));
  }
}
