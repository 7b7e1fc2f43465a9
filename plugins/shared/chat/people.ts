/*
 * Keeps what is known of people: friends, blacklist, robots and search results, with `userInfos`
 * as the common lookup by account. Changes asked of the service are entered here only once it has
 * answered, so a refused request leaves the lists as they were. Friend and user records are
 * merged, so a change may carry just the fields it affects.
 */
import { ask } from './calls'
import { listOf, mergeBy } from './lists'
import { avatarOf, normaliseUser } from './normalise'
import type { Changes, ImUser, Robot, Team } from './records'
import { state } from './state'

export const updateMyInfo = (user: Partial<ImUser>) => void (state.myInfo = { ...state.myInfo, ...user })

export function updateUserInfo(users: ImUser[]) {
  for (const user of users) {
    if (user.account) state.userInfos[user.account] = { ...state.userInfos[user.account], ...user }
  }
}

export function updateFriends(friends: Changes<ImUser>) {
  state.friendslist = mergeBy('account', state.friendslist, friends)
}

export function updateBlacklist(users: Changes<ImUser>) {
  // The filter comes after the merge, so a change with `isBlack: false` takes the person off the
  // list.
  state.blacklist = mergeBy('account', state.blacklist, users).filter(({ isBlack }) => isBlack)
}

export function updateRobots(robots: Robot[]) {
  state.robotslist = robots.map((robot) => ({ ...robot, originAvatar: robot.avatar, avatar: avatarOf(robot) }))
  state.robotInfos = Object.fromEntries(state.robotslist.map((robot) => [robot.account, robot]))
  // If two robots share a nick, the later one is found by it.
  for (const robot of state.robotslist) state.robotInfosByNick[robot.nick] = robot
}

export const continueRobotMsg = (account: string) => void (state.continueRobotAccid = account)

export function updateSearchlist(found: { type: 'user'; list: ImUser[] } | { type: 'team'; list: Team[] }) {
  if (found.type === 'user') state.searchedUsers = found.list
  else state.searchedTeams = found.list
}

export function resetSearchResult() {
  state.searchedUsers = []
  state.searchedTeams = []
}

/**
 * Each call replaces the stored search results, also when it only serves `takeNewFriend`.
 */
export async function searchUsers({ accounts }: { accounts: string | string[] }) {
  const list = (await ask((nim) => nim.getUsers(listOf(accounts)))).map(normaliseUser)
  updateSearchlist({ type: 'user', list })
  // Oneself and known friends are left out, so the looked-up record does not overwrite theirs.
  updateUserInfo(list.filter(({ account }) => account !== state.userUID && !state.userInfos[account]?.isFriend))
  return list
}

export function takeFriends(friends: Changes<ImUser>) {
  // Only a missing flag becomes true; the false from `dropFriend` must survive.
  for (const friend of friends) friend.isFriend ??= true
  updateFriends(friends)
  updateUserInfo(friends)
}

/** A friend record knows little more than the alias; the rest is looked up. */
export async function takeNewFriend(friend: ImUser) {
  const [user] = await searchUsers({ accounts: friend.account })
  // Looked-up fields win over the friend record, whose alias stays if the lookup brings none. If
  // nobody is found, the record itself is filled with blanks.
  takeFriends([{ ...friend, ...(user ?? normaliseUser(friend)) }])
}

export const dropFriend = (account: string) => takeFriends([{ account, isFriend: false }])

export function takeBlacklist(users: Changes<ImUser>) {
  for (const user of users) user.isBlack ??= true
  updateBlacklist(users)
  updateFriends(users)
  updateUserInfo(users)
}

export function takeBlacklistChange({ account, isAdd }: { account: string; isAdd?: boolean }) {
  // The user's own account is ignored, and so is a change that does not say which way it goes.
  if (account !== state.userUID && typeof isAdd === 'boolean') takeBlacklist([{ account, isBlack: isAdd }])
}

export const addFriend = (account: string) => ask((nim) => nim.addFriend({ account, ps: '' })).then(takeNewFriend)

export const updateFriend = (change: { account: string; alias: string }) =>
  ask((nim) => nim.updateFriend(change)).then(takeNewFriend)

export const deleteFriend = (account: string) => ask((nim) => nim.deleteFriend(account)).then(() => dropFriend(account))

export async function updateBlack({ account, isBlack: isAdd }: ImUser) {
  if (!account || typeof isAdd !== 'boolean') return
  await ask((nim) => nim.markInBlacklist({ account, isAdd }))
  takeBlacklistChange({ account, isAdd })
}
