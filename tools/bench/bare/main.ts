// The yardstick: the least that a Vue page with a login form can be.
import { createApp, h } from 'vue'

createApp(() => h('form', [h('input'), h('input', { type: 'password' }), h('button', '登录')])).mount('#app')
