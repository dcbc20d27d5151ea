import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../components/Picture';
import { Spinner } from '../../../components/Spinner';
import { colors, row, type, W } from '../../../components/theme';
import { chatConfig } from '../../../core/config';
import { TranslateStatus } from '../../../core/enums';
import { translate } from '../../../i18n/translate';
import type { ChatContentType } from '../../../models/chat/enums';
import { emoticonOf } from '../../../utils/emoji/emoticons';
import { ChatBubble } from '../message/ChatBubble';
import { ChatItemFrame } from '../message/ChatItemFrame';
import { Holdable } from '../message/Holdable';
import type { ItemProps } from '../message/item';
import { useSender } from '../message/sender';
import { bubbleText } from '../message/styles';

type Props = ItemProps<ChatContentType.Text>;

const { Loading, Success, Fail } = TranslateStatus;

/** A text message. If it consists of nothing but the code of an animated emoji, that emoji is shown. */
export const TextMessageItem = observer((props: Props) => {
  const { chatMsg, position, on } = props;
  const { text = '' } = chatMsg.content;
  const emoticon = emoticonOf(text);
  return (
    <ChatItemFrame position={position} chatMsg={chatMsg} on={on}>
      {emoticon ? (
        <Holdable onHold={(node) => on.longPressChatMgs?.(chatMsg, node)} label={emoticon.name}>
          <ChatBubble position={position} gifType>
            <Picture name={emoticon._gifImg} size={80 * W} />
          </ChatBubble>
        </Holdable>
      ) : (
        <Words {...props} text={text} />
      )}
    </ChatItemFrame>
  );
});

const Words = observer(({ chatMsg, position, on, text }: Props & { text: string }) => {
  const { vip } = useSender(chatMsg.sender);
  const golden = chatMsg.target === 'world' && vip >= chatConfig.vip;
  const look = { position, vip, isShowVipBubble: golden };
  const ink = golden ? styles.golden : bubbleText[position];
  const { translateStatus: status, translateText } = chatMsg.content;
  const translated = position === 'left' && (status === Loading || status === Success || status === Fail);
  return (
    <View style={styles.column}>
      <Holdable onHold={(node) => on.longPressChatMgs?.(chatMsg, node)}>
        <ChatBubble {...look}>
          <Text style={[bubbleText.text, ink]}>{text}</Text>
        </ChatBubble>
      </Holdable>
      {translated && (
        <Holdable onHold={(node) => on.longPressTranslate?.(chatMsg, node)}>
          <ChatBubble {...look} noTail>
            <View aria-live="polite" style={golden && styles.night}>
              {status === Loading ? (
                <View role="status" aria-label={translate('translating')} style={styles.loading}>
                  <Spinner picture="translateLoading" size={19 * W} turn={5000} />
                </View>
              ) : (
                <>
                  <Text
                    style={[
                      bubbleText.text,
                      styles.aboveLabel,
                      golden ? styles.onNight : bubbleText.left,
                      status === Fail && styles.failed,
                    ]}
                  >
                    {status === Fail ? translate('translateFail') : translateText}
                  </Text>
                  <View style={styles.label}>
                    <Picture name="translateSuccessIcon" size={10 * W} />
                    <Text style={styles.labelText}>{translate('corvidaTranslate')}</Text>
                  </View>
                </>
              )}
            </View>
          </ChatBubble>
        </Holdable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  column: { rowGap: 4, alignItems: 'flex-start' },
  golden: {
    minWidth: 40,
    paddingVertical: 9 * W,
    borderRadius: 20 * W,
    backgroundColor: '#191919',
    color: colors.gold,
  },
  night: { borderRadius: 20 * W, backgroundColor: '#191919' },
  onNight: { color: colors.nightWords },
  loading: { alignSelf: 'flex-start', marginHorizontal: 14, marginVertical: 12 },
  aboveLabel: { paddingBottom: 6 * W },
  failed: { color: '#FC5466' },
  label: { ...row, paddingHorizontal: 14 * W, paddingBottom: 10 * W },
  labelText: { marginLeft: 4 * W, fontSize: type.tiny, color: colors.quiet },
});
