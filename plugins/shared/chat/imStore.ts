import { defineStore } from 'pinia'
import { computed, toRefs, watch } from 'vue'
import { nativeBridge } from '../host/nativeBridge'
import { gvBaseData } from '../store/gvBaseData'
import { pinia } from '../store/pinia'
import * as chatrooms from './chatrooms'
import * as connection from './connection'
import * as messages from './messages'
import * as notices from './notices'
import * as openSession from './openSession'
import * as people from './people'
import * as sending from './sending'
import * as sessions from './sessions'
import { state } from './state'
import * as teams from './teams'

/**
 * The page's one connection to the message service, and all that the chat screens show. Live rooms, and much of what it
 * does for friends, teams and notices, have no screen yet.
 */
export const imStore = defineStore('im', () => ({
  ...toRefs(state),
  isConnect: computed(() => !!state.userUID && !!state.sdktoken),
  unreadCount: computed(() =>
    state.sessionlist
      .filter((session) => !sessions.isPrintSession(session) && sessions.isTalk(session))
      .reduce((sum, { unread }) => sum + unread, 0),
  ),
  ...connection,
  ...sessions,
  ...openSession,
  ...messages,
  ...sending,
  ...people,
  ...teams,
  ...notices,
  ...chatrooms,
}))(pinia)

/** The tab bars read it from there, as they show before this code is loaded. */
watch(
  () => imStore.unreadCount,
  (count) => {
    if (count > gvBaseData.no_read) nativeBridge.PlayHintSound()
    gvBaseData.MUTATION_No_Read(count)
  },
)
